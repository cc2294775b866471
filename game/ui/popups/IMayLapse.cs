namespace Tuppets.Ui;

/// <summary>What a popup shows that may be over before its turn comes. Then it isn't shown.</summary>
public interface IMayLapse
{
    bool IsCurrent { get; }
}

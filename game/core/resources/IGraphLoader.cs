namespace Tuppets.Core;

/// <summary>Reads one element of a content manifest.</summary>
public interface IGraphLoader
{
    void Load(IGraphSerializer element);
}

namespace Tuppets.Core;

/// <summary>Configuration values by path, as in "remote/endpoint".</summary>
public interface IConfig
{
    string? GetValue(string path);

    void SetValue(string value, string key);
}

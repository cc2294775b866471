namespace Tuppets.App;

/// <summary>A value that a label puts into its text.</summary>
public class LocaParameter
{
    public string key = "";
    public string defaultValue = "";

    public LocaParameter()
    {
    }

    public LocaParameter(string key, string defaultValue)
    {
        this.key = key;
        this.defaultValue = defaultValue;
    }
}

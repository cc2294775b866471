namespace Tuppets.Developer;

public interface IDBInfo
{
    string identifier { get; set; }

    int cell_x { get; set; }

    int cell_y { get; set; }
}

/// <summary>An object of a level scene as a record of the park.</summary>
public record DBInfo : IDBInfo
{
    public string identifier { get; set; } = "";

    public string type { get; set; } = "";

    public int cell_x { get; set; }

    public int cell_y { get; set; }

    public float rotation { get; set; }

    public float scale { get; set; }
}

public record ExtensionDBInfo : DBInfo
{
    public string extensionId { get; set; } = "";
}

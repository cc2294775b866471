namespace Tuppets.Core;

/// <summary>Where an entity stands on the park's grid and which cells it covers.</summary>
public interface ISpatialModule : IGameEntityModule
{
    /// <summary>The anchor: local cells count from here.</summary>
    Cell Cell { get; }

    Cell CenterCell { get; }

    bool Flipped { get; }

    /// <summary>Grows with every change, so that whoever keeps something made from the cells can tell when it is stale.</summary>
    int StateRevision { get; }

    float Y { get; }

    float X { get; }

    float Z { get; }

    /// <summary>Only for display, in degrees.</summary>
    float Rotation { get; set; }

    /// <summary>Only for display.</summary>
    float Scale { get; set; }

    void MoveTo(Cell cell);

    void MoveTo(float x, float y, float z);

    void Move(float dx, float dy, float dz);

    /// <summary>The first placement. The module keeps the set and changes it.</summary>
    void Init(float x, float y, CellSet localOccupiedCells, float z);

    void Reset(float x, float y, CellSet localOccupiedCells, float z);

    /// <summary>Mirrors the cells across their diagonal: 2 by 3 becomes 3 by 2.</summary>
    void Flip();

    CellSet LocalCells { get; }

    CellSet OccupiedCells { get; }

    bool Occupies(Cell cell);

    IEnumerable<Cell> ToGlobal(IEnumerable<Cell> cells);

    Cell ToGlobal(Cell cell);

    IEnumerable<Cell> ToLocal(IEnumerable<Cell> cells);

    Cell ToLocal(Cell cell);

    int CompareRenderOrder(ISpatialModule other);

    /// <summary>Turns the occupied cells by a multiple of 90 degrees. Nobody is told.</summary>
    void RotateAround(float rotX, float rotY, float rotation);
}

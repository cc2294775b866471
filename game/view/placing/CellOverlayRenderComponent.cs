/*
 * Draws the ground overlays used while something is placed. Awake builds one square mesh, a pool
 * of squares for each kind and four arrows, and only then subscribes to the bus, because the
 * handlers need them. A message hands its cells to the pool of its kind; the one for arrows also
 * sets them around the rectangle that bounds its cells. ShowMoveArrows stores where the arrows
 * rest, and Update lets them swing out from there while _showArrows is set. OnDestroyed ends the
 * subscriptions.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Developer;

namespace Tuppets.View;

/// <summary>
/// Coloured squares on the ground that tell where something may stand, and arrows around it. Its object stands at the
/// origin. Squares are kept for the next time, so that dragging makes none.
/// </summary>
public sealed class CellOverlayRenderComponent : Component
{
    /// <summary>
    /// Made in advance for valid, invalid and area cells; squares for nearby cells are made when
    /// they are first needed.
    /// </summary>
    private const int PRE_CREATED_UNUSED_CELLS = 50;
    private const float CELL_YOFFSET = 0.01f;
    private const double ArrowPeriod = 0.25;
    private const float ArrowMagnitude = 0.2f;
    private const int MaxArrowScale = 3;
    private const int NearbyCells = 2;

    // The arrows of the smallest things jump higher, or they would hardly be seen.
    private const float SmallArrowJump = 5;

    // The pictures of arrows lie close to the object within their squares; those of large ones don't grow as much.
    private const float ArrowGap = 0.06f;

    /// <summary>
    /// Share of the square's side that the picture fills, looked up by arrow size 1 to 3. A size is
    /// at least 1 once a cell was found, so entry 0 isn't read.
    /// </summary>
    private static readonly float[] _arrowParts = [1, 0.92f, 0.68f, 0.52f];

    /// <summary>
    /// Awake hands the materials on, so they have to be set before it runs.
    /// </summary>
    public Material? InvalidCellMaterial;
    public Material? ValidCellMaterial;
    public Material? ValidAreaCellMaterial;
    public Material? ArrowNe;
    public Material? ArrowSe;
    public Material? ArrowSw;
    public Material? ArrowNw;

    /// <summary>Faint cells around, so that the eye finds the grid.</summary>
    public Material? NearbyCellMaterial;

    /// <summary>
    /// The order follows the bits of Direction: +X is East, +Y South, -X West and -Y North.
    /// ShowMoveArrows tests bit i for arrow i.
    /// </summary>
    private readonly SceneObject[] _arrows = new SceneObject[4];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private CellSquares _validCells = null!;
    private CellSquares _invalidCells = null!;
    private CellSquares _validAreaCells = null!;
    private CellSquares _nearbyCells = null!;
    private bool _showArrows;
    /// <summary>
    /// Resting places of the arrows. MoveArrows starts from them each time, so the swing doesn't
    /// add up over the frames.
    /// </summary>
    private Vector3 _negX0;
    private Vector3 _posX0;
    private Vector3 _negY0;
    private Vector3 _posY0;
    private float _arrowScale = 1;

    public SceneObject ArrowPosX => _arrows[0];

    public SceneObject ArrowPosY => _arrows[1];

    public SceneObject ArrowNegX => _arrows[2];

    public SceneObject ArrowNegY => _arrows[3];

    public void ShowValidCells(IEnumerable<Cell> cells) => _validCells.Show(cells);

    public void ShowInvalidCells(IEnumerable<Cell> cells) => _invalidCells.Show(cells);

    public void ShowValidAreaCells(IEnumerable<Cell> cells) => _validAreaCells.Show(cells);

    public void ClearValidCells() => _validCells.Clear();

    public void ClearInvalidCells() => _invalidCells.Clear();

    public void ClearValidAreaCells() => _validAreaCells.Clear();

    public void ShowMoveArrows(IEnumerable<Cell> cells, ShowMoveArrowsMessage.Direction directions)
    {
        // Also resets _showArrows, which the loop below sets again at the first cell. Without
        // cells the method ends there, and arrows and nearby squares stay hidden.
        HideMoveArrows();
        var (minX, maxX, minY, maxY) = (int.MaxValue, int.MinValue, int.MaxValue, int.MinValue);
        foreach (var cell in cells)
        {
            (minX, maxX) = (Math.Min(minX, cell.X), Math.Max(maxX, cell.X));
            (minY, maxY) = (Math.Min(minY, cell.Y), Math.Max(maxY, cell.Y));
            _showArrows = true;
        }
        if (!_showArrows)
            return;
        // The shorter side sets the size, up to 3. Cells with X 2 to 5 and Y 1 to 2 are 4 by 2,
        // which gives size 2.
        var size = Math.Min(MaxArrowScale, Math.Min(maxX - minX + 1, maxY - minY + 1));
        _arrowScale = size;
        // Each is a square that touches the middle of its side.
        var inset = (size - 1) / 2f;
        // In that example inset is 0.5 and along is -1, so the arrow reaches from Z -1 to -3, just
        // like the cells. Across is 3, so it spans X 3 to 5, in the middle of 2 to 6.
        var along = (-(minY + maxY) / 2f) + inset;
        var across = ((minX + maxX) / 2f) - inset;
        // A square grows from its corner towards +X and -Z, so only the arrows on the negative
        // sides have to step back by their size: here -X starts at 0 and ends at the cells' edge,
        // 2.
        _negX0 = new Vector3(minX - size, 0, along);
        _posX0 = new Vector3(maxX + 1, 0, along);
        _negY0 = new Vector3(across, 0, size - minY);
        _posY0 = new Vector3(across, 0, -maxY - 1);
        for (var i = 0; i < _arrows.Length; i++)
        {
            _arrows[i].LocalScale = new Vector3(size);
            _arrows[i].SetActive(((int)directions & (1 << i)) != 0);
            DrawArrow(_arrows[i], size);
        }
        // Sets the positions at once instead of leaving the arrows at their former places until
        // the next Update.
        MoveArrows();
        _nearbyCells.Show(FindNearby(minX, maxX, minY, maxY));
    }

    public void HideMoveArrows()
    {
        _showArrows = false;
        _nearbyCells.Clear();
        foreach (var arrow in _arrows)
            arrow.SetActive(false);
    }

    protected override void Awake()
    {
        var square = MakeSquare();
        _validCells = new CellSquares(Object, "ValidCell", square, ValidCellMaterial);
        _invalidCells = new CellSquares(Object, "InvalidCell", square, InvalidCellMaterial);
        _validAreaCells = new CellSquares(Object, "ValidAreaCell", square, ValidAreaCellMaterial);
        _nearbyCells = new CellSquares(Object, "NearbyCell", square, NearbyCellMaterial);
        _arrows[0] = MakeArrow("ArrowXPos", square, ArrowNw, new Vector2(1, 0));
        _arrows[1] = MakeArrow("ArrowYPos", square, ArrowSe, new Vector2(0, 1));
        _arrows[2] = MakeArrow("ArrowXNeg", square, ArrowSw, new Vector2(-1, 0));
        _arrows[3] = MakeArrow("ArrowYNeg", square, ArrowNe, new Vector2(0, -1));
        _validCells.Reserve(PRE_CREATED_UNUSED_CELLS);
        _invalidCells.Reserve(PRE_CREATED_UNUSED_CELLS);
        _validAreaCells.Reserve(PRE_CREATED_UNUSED_CELLS);
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            bus.Subscribe<ShowInvalidCellsMessage>(message => ShowInvalidCells(message.Cells)),
            bus.Subscribe<ShowValidCellsMessage>(message => ShowValidCells(message.Cells)),
            bus.Subscribe<ShowValidAreaCellsMessage>(message => ShowValidAreaCells(message.Cells)),
            bus.Subscribe<ShowMoveArrowsMessage>(message => ShowMoveArrows(message.Cells, message.Directions)),
        ]);
        if (World.Settings.IsEditor)
            Object.Add<StaticInvalidCellsEditorComponent>().CellOverlayRenderer = this;
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());

    protected override void Update()
    {
        if (_showArrows)
            MoveArrows();
    }

    /// <summary>
    /// The origin is the corner that Cell.ToVector3 returns, and the square extends to +X and -Z,
    /// so it covers its cell without a further shift.
    /// </summary>
    private static Mesh MakeSquare()
    {
        var square = new Mesh
        {
            Name = "Cell",
            Vertices = [new(0, CELL_YOFFSET, 0), new(1, CELL_YOFFSET, 0), new(1, CELL_YOFFSET, -1), new(0, CELL_YOFFSET, -1)],
            Uvs = [new(1, 1), new(0, 1), new(0, 0), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        square.RecalculateNormals();
        return square;
    }

    private SceneObject MakeArrow(string name, Mesh square, Material? material, Vector2 direction)
    {
        // DrawArrow writes scale and offset into the material, so each arrow gets a copy and the
        // assigned one keeps its values.
        var arrow = CellSquares.Make(Object, name, square, material?.Copy());
        var area = arrow.Add<BoxCollider>();
        (area.Center, area.Size) = (new Vector3(0.5f, CELL_YOFFSET, -0.5f), new Vector3(1, 2 * CELL_YOFFSET, 1));
        arrow.Add<MoveArrow>().Direction = direction;
        return arrow;
    }

    private static void DrawArrow(SceneObject arrow, int size)
    {
        if (arrow.Get<MeshView>()?.Material is not { } material)
            return;
        // The square's picture runs from right to left.
        var part = _arrowParts[size];
        // For size 2 part is 0.68, so aside is 0.16, near 0.06 and far 0.26. Arrows towards +X and
        // +Y take far, because the edge of their square next to the object has texture coordinate
        // 1.
        var (aside, near, far) = ((1 - part) / 2, ArrowGap, 1 - ArrowGap - part);
        var low = arrow.Get<MoveArrow>()!.Direction switch
        {
            { X: > 0 } => new Vector2(far, aside),
            { X: < 0 } => new Vector2(near, aside),
            { Y: > 0 } => new Vector2(aside, far),
            _ => new Vector2(aside, near),
        };
        // With this offset and scale, coordinate low becomes 0 and low + part becomes 1, so the
        // whole picture fits between them.
        material.PictureOffset = -low / part;
        material.SetVector("Scale", new Vector4(1 / part, 1 / part, 0, 0));
    }

    /// <summary>
    /// A rim two cells wide around the bounding rectangle; a single cell gets 5 * 5 - 1 = 24. Gaps
    /// inside the rectangle are left out.
    /// </summary>
    private static IEnumerable<Cell> FindNearby(int minX, int maxX, int minY, int maxY)
    {
        for (var x = minX - NearbyCells; x <= maxX + NearbyCells; x++)
        {
            for (var y = minY - NearbyCells; y <= maxY + NearbyCells; y++)
            {
                if (x < minX || x > maxX || y < minY || y > maxY)
                    yield return Cell.GetCell(x, y, 0);
            }
        }
    }

    private void MoveArrows()
    {
        var jump = _arrowScale == 1 ? SmallArrowJump : 1;
        // The absolute sine only pushes outwards, never into the object. At most it gives 0.2 * 1
        // * 5 = 1 for size 1, 0.4 for size 2 and 0.6 for size 3.
        var away = (float)Math.Abs(Math.Sin(World.Time.Now / ArrowPeriod)) * ArrowMagnitude * _arrowScale * jump;
        ArrowNegX.LocalPosition = _negX0 - new Vector3(away, 0, 0);
        ArrowPosX.LocalPosition = _posX0 + new Vector3(away, 0, 0);
        ArrowNegY.LocalPosition = _negY0 + new Vector3(0, 0, away);
        ArrowPosY.LocalPosition = _posY0 - new Vector3(0, 0, away);
    }
}

using System.IO;
using System.Text;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Developer;

/// <summary>
/// Opens and closes cells with a tap. The build derives the closed cells from the land, so what is saved is the difference
/// to those: two lists that the next build merges in.
/// </summary>
public class EditStaticInvalidCellsInputMode : InputMode
{
    private const string ClosedList = "looks/closed-cells.txt", OpenedList = "looks/opened-cells.txt";

    private HashSet<Cell> _built = [];
    private HashSet<Cell> _cells = [];
    private IMessageBus _messageBus = null!;

    public override bool ShouldScrollAtBorder => false;

    public override void Start()
    {
        _built = Read(World.Current.Assets.TryLoad<TextAsset>(PathNetwork.BlockedCellsResource)?.Text ?? "", PathNetwork.BlockedCellsResource);
        _cells = [.. _built];
        _messageBus = ServiceLocator.Get<IMessageBus>();
        Show(_cells);
    }

    public override void OnClicked(Cell cell)
    {
        _cells.SymmetricExceptWith([cell]);
        Show(_cells);
    }

    public override bool IsHotZone(Cell cell) => false;

    protected override void CommitInternal()
    {
        var (closed, opened) = (Load(ClosedList), Load(OpenedList));
        // Taking back a change by hand leaves the cell to the land again.
        closed.UnionWith([.. _cells.Except(_built).Where(cell => !opened.Remove(cell))]);
        opened.UnionWith([.. _built.Except(_cells).Where(cell => !closed.Remove(cell))]);
        Save(ClosedList, closed);
        Save(OpenedList, opened);
    }

    protected override void CancelInternal()
    {
    }

    protected override void CleanUp() => Show([]);

    private static string FileOf(string list) => Path.Combine(World.Current.Settings.EditedContent, list);

    private static HashSet<Cell> Read(string text, string name) => [.. CellList.Read(text, name, (x, y) => x is >= 0 and <= short.MaxValue && y is >= 0 and <= short.MaxValue)];

    private static HashSet<Cell> Load(string list) => File.Exists(FileOf(list)) ? Read(File.ReadAllText(FileOf(list)), list) : [];

    private static void Save(string list, HashSet<Cell> cells)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(list))!);
        File.WriteAllText(FileOf(list), CellList.Write(cells.OrderBy(cell => (cell.X, cell.Y))), Encoding.UTF8);
    }

    private void Show(IEnumerable<Cell> cells) => _messageBus.Publish(new ShowInvalidCellsMessage(this, cells));
}

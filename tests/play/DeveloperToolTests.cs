/*
 * Plays the developer tools inside a running game: the login console, the editors for cells and
 * objects, the memory dump and the request panel. A game opened with an EditedContent folder has
 * the tools, and the first test checks that one without it has none. The last three tests get
 * their game from Editor, which brings up the tools; the console test builds its own, because it
 * must type before the session is entered. What the tools write lands in a temporary folder or the
 * game's data folder and is compared as text.
 */
using System.IO;
using System.Numerics;
using System.Xml;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Developer;

namespace Tuppets.Tests.Play;

public sealed class DeveloperToolTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for every test, so no test sees files that another has saved.
    /// Dispose removes the folder after the test's own game has been disposed.
    /// </summary>
    private readonly string _content = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(_content, true);

    [Fact]
    public void A_player_meets_nothing_of_them()
    {
        using var game = PlayedGame.Start(new PlaySettings { Scene = "console" });
        Assert.Null(game.World.Scenes.Find<DeveloperConsole>(true));
        Assert.Null(game.World.Scenes.Find<GameEntityEditorComponent>(true));
        Assert.Null(game.World.Scenes.Find<StaticInvalidCellsEditorComponent>(true));
    }

    [Fact]
    public void The_console_keeps_what_is_typed_and_shows_no_password()
    {
        // The constructor is used instead of Start, so the login screen is still open and can be
        // filled in before Enter.
        using var game = new PlayedGame(new PlaySettings { Scene = "console", EditedContent = _content, Config = { ["debug/showlogin"] = "true" } });
        game.Step(3);
        game.Tap("by name");
        game.Type("user", "Ooma");
        game.Type("password", "three berries");
        game.Type("server", "x/");
        game.Tap("by device");
        Assert.Equal(("Ooma", "three berries"), (DeveloperConsole.CustomUsername, DeveloperConsole.CustomPassword));
        // The typed address is taken as it stands and jsonrpc.php is put right behind it, so the
        // slash has to be typed: "x/" gives "x/jsonrpc.php".
        Assert.Contains("x/jsonrpc.php</endpoint>", File.ReadAllText(Path.Combine(game.DataFolder, "configDev.xml")));

        game.Tap("play");
        game.Enter();
        Assert.False(Bootstrap.HasOldLoginData(out _));
        Assert.Equal(LanguageHelper.GetLanguageCode(), Bootstrap.Instance.Language);
        Assert.DoesNotContain(game.Lines, line => line.Contains("three berries", StringComparison.Ordinal));
    }

    [Fact]
    public void Cells_are_saved_as_a_difference_to_the_land_and_only_when_asked()
    {
        using var game = Editor();
        // The first cell is open in the land as it comes, the second is the first one that its
        // BlockedCells list holds. One tap on either therefore makes a difference, in opposite
        // directions.
        var (free, closed) = (Cell.GetCell(90, 110, 0), Park.CellList.Read(game.World.Assets.Load<TextAsset>("BlockedCells")!.Text, "", (_, _) => true).First());
        game.Tap("edit");
        game.Tap(free);
        game.Tap("edit");
        // Leaving the edit mode without "save" must write nothing, not even an empty file.
        Assert.Empty(Directory.GetFileSystemEntries(_content));

        game.Tap("edit");
        game.Tap(free);
        game.Get<IInputManager>().InjectClicked(closed);
        game.Tap("save");
        // Exact contents, so a dump of the whole land would fail here: the open cell that was
        // closed goes to one file, the blocked cell that was opened to the other.
        Assert.Equal("90,110", File.ReadAllText(Path.Combine(_content, "looks/closed-cells.txt")));
        Assert.Equal($"{closed.X},{closed.Y}", File.ReadAllText(Path.Combine(_content, "looks/opened-cells.txt")));
    }

    [Fact]
    public void An_object_shows_its_cells_and_writes_its_picture_back()
    {
        using var game = Editor();
        var fire = game.Thing("building_campfire");
        game.Tap(fire);
        // A cell's Y runs along negative Z in the world, and the lines are drawn 0.1 above the
        // ground: cell 90,110 has its corner at (90, 0.1, -110).
        var corner = new Vector3(fire.Spatial.Cell.X, 0.1f, -fire.Spatial.Cell.Y);
        Assert.Contains((corner, corner + Vector3.UnitX, Color.Of(1, 1, 1, 0.5f)), game.World.System<Gizmos>().Lines);
        Assert.Equal(6, game.World.System<Gizmos>().Lines.Count(line => line.Color == Color.Of(1, 0, 0, 0.5f)));

        // Single also fails when two editors are attached to the same object.
        var component = game.World.Scenes.FindAll<GameEntityEditorComponent>().Single(one => one.Subject == fire).GetBelow<GameObjectComponentEditorComponent>()!;
        var (visual, element) = (component.GetBelow<VisualObjectEditorComponent>()!, component.GetBelow<VisualElementEditorComponent>()!);
        (element.XOffset, element.YOffset, element.Cell) = (0.5f, 0, Cell.Empty);
        var document = new XmlDocument();
        document.LoadXml($"""<all><GameComponent id="{component.Id}"><visualobject id="old"><element><image scale="2"/></element></visualobject><visualobject id="spare"/></GameComponent></all>""");
        var written = GameObjectComponentEditorComponent.SearchGameComponentElement(document.DocumentElement!, component.Id)!;
        component.ApplyTo(written);
        // The whole inner XML is compared, so the old image with its scale and the spare visual
        // object must both be gone. Cell.Empty is written as 0 and 0.
        Assert.Equal($"""<visualobject id="{visual.Id}"><element cellX="0" cellY="0"><prefab offsetX="0.5" offsetY="0" /></element></visualobject>""", written.InnerXml);

        // The first place has x 3.4 cut to 3, the height set to 0 and z -2.2 lowered to -3. The
        // second, half a cell further, stays where it is. Both report cell 3,3.
        foreach (var (place, snapped) in new[] { (new Vector3(3.4f, 0.7f, -2.2f), new Vector3(3, 0, -3)), (new Vector3(3, 0, -2.5f), new Vector3(3, 0, -2.5f)) })
        {
            var marker = new SceneObject("marker") { Position = place }.Add<ExtensionDatabaseComponent>();
            game.Step(3);
            Assert.Equal((snapped, new ExtensionDBInfo { cell_x = 3, cell_y = 3, scale = 1 }), (marker.Object.Position, (ExtensionDBInfo)marker.GetDBInfo()));
        }
    }

    [Fact]
    public void Memory_is_sampled_and_dumped_and_requests_are_timed()
    {
        using var game = Editor();
        var debugging = game.World.Scenes.Find<Debugging>()!;
        var memory = debugging.MemoryData;
        memory.DumpFolder = _content;
        // The text reports growth since the sample before, so two samples are needed; the one
        // object made between them is the 1 that is looked for.
        memory.Sample("default");
        _ = new SceneObject("one more");
        memory.Sample("default");
        Assert.Contains("\tGameObject\t1\n", memory.dataString);
        game.Tap("dump");
        var dump = File.ReadAllLines(Assert.Single(Directory.GetFiles(_content, "* default.log")));
        Assert.Equal(["default", "--", "", $"{MemoryData.MemoryText(memory.TotalMem)}\t{memory.Total}\t Total"], dump[..4]);
        // A section runs from its heading to the next blank line, with one line for each counted
        // object.
        Assert.Equal(memory.TypeCount[MemoryDataType.Mesh], dump.SkipWhile(line => line != "#### Mesh ####").Skip(1).TakeWhile(line => line != "").Count());
        Assert.Equal(["1023 b", "1.000 kb", "1.000 mb"], [MemoryData.MemoryText(1023), MemoryData.MemoryText(1024), MemoryData.MemoryText(1 << 20)]);

        (debugging.LogGarbageOnce, debugging.DebugConsole) = (true, true);
        game.Until("the garbage is reported on the screen", () => debugging.LogView.AllBelow<Label>().Any(line => line.Text.Contains("Instances of GameEntity: ", StringComparison.Ordinal)));
        debugging.DebugConsole = false;

        var panel = DebugPanel.Instance!;
        // No request 6 was ever created. The call must pass without a fault and leave no entry,
        // which is why 7 is later the only key.
        panel.ParsingEnded(6);
        panel.RequestCreated(7, "hello");
        panel.RequestResponded(7, new string('x', 30000));
        panel.ParsingEnded(7);
        game.Tap("show requests");
        game.Tap(panel.GetBelow<DebugPanelEntry>()!);
        Assert.Equal([7], panel.DoneRequests.Keys);
        // Together 20110 characters, fewer than the 30000 of the response: a long answer is cut,
        // and the rest is spread over several labels.
        Assert.Equal([5021, 5021, 5021, 5021, 26], panel.DetailTable.Object.AllBelow<Label>().Select(block => block.Text.Length));
        game.Tap("clear");
        Assert.Equal("<color=green>Average Request Time: 0.000 ms</color>", panel.AverageRequestTimeLabel.Text);
        // Sent at 10, answered 500 later (510 - 10), parsed in 20 (610 - 590). The 80 between
        // answer and parsing are in none of the three numbers.
        Assert.Equal("<color=yellow>10/500/20 ms</color>", new DebugPanelDataset(1, "", 0) { Senttime = 10, ResposeTime = 510, ParseStartTime = 590, ParseEndTime = 610 }.Times);
    }

    /// <summary>
    /// Gives a running game without quests whose tools are shown, two frames after the command. The
    /// caller owns it and must dispose it.
    /// </summary>
    private PlayedGame Editor()
    {
        var game = PlayedGame.Start(new PlaySettings { EditedContent = _content, Park = park => park.NoQuests() });
        EditCommand.ShowTools(game);
        game.Step(2);
        return game;
    }
}

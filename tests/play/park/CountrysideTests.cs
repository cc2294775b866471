/*
 * Fills one list of a new player's park with records made from the server's own tables, and checks
 * what the game then shows for each. Enter has to come first in every test, as it starts the game
 * and numbers the records. All then finds the entities by their module, RootOf leads from an
 * entity to its object in the scene, and SeenLevels names the parts that are visible there.
 */
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>Fields, pens and what can be harvested, as the player sees them.</summary>
public sealed class CountrysideTests : IDisposable
{
    private const int PeasGrow = 360;

    private static readonly string[] _levels = ["level1", "level2", "level3"];

    /// <summary>
    /// This is null until Enter has run, which is why Dispose allows for null.
    /// </summary>
    private PlayedGame _game = null!;

    public void Dispose() => _game?.Dispose();

    [Fact]
    public void Every_seed_is_seen_on_every_bed_in_the_stage_that_it_has_reached()
    {
        string[] fields = ["plot_field_small", "plot_field_large", "plot_field_terrace"];
        // A case's place in this list is also the id of its field, which is how the checks below
        // find it again.
        List<(string? Seed, long? Ripe, string[] Seen)> cases = [];
        Enter("fields", player =>
        {
            var now = player.Call.Now;
            cases.AddRange([(null, null, []), ("product_seed_peas", now + PeasGrow, ["level1"])]);
            foreach (var seed in player.Call.Tables["products"]["products"]!.Where(product => product["seed_info"] != null))
            {
                var (id, grows) = ((string)seed["_id"]!, (int)seed["seed_info"]!["growth_duration"]!);
                // A seed without a time looks freshly sown, one with half its growth left is at
                // level2, and one whose time is past is ripe. With a growth of 360 these are none,
                // now + 180 and now - 60.
                cases.AddRange([(id, null, ["level1"]), (id, now + (grows / 2), ["level2"]), (id, now - 60, ["level3"])]);
            }
            // The kind of field changes after every three cases: 0 to 2 are small, 3 to 5 large, 6
            // to 8 terraces, and 9 is small again.
            return cases.Select((sown, i) => new JObject { ["field_id"] = fields[i / 3 % 3], ["current_seed"] = sown.Seed, ["completion_time"] = sown.Ripe });
        });

        foreach (var field in All<FieldDataProvider>())
        {
            var (seed, _, seen) = cases[int.Parse(field.Id)];
            // A bed covers four cells, so a field of 16 cells would have 4 beds.
            var beds = field.Owner.Spatial.OccupiedCells.Count / 4;
            Assert.Equal(Enumerable.Repeat(seen, beds).SelectMany(levels => levels), SeenLevels(field.Owner));
            // The crop for "product_seed_peas" is called "crop_peas". The empty field has no seed
            // to compare, and passes because no crop stands on it.
            Assert.All(RootOf(field.Owner).AllBelow<StandsOnBed>(true), crop => Assert.Equal(seed!.Replace("product_seed", "crop"), crop.Object.Name));
            Assert.True(RootOf(field.Owner).AllBelow<AnimationSpotComponent>().Count > field.Template.MaxWorkers, "workers have no spot to move on to");
        }

        var terraces = All<FieldDataProvider>().First(field => field.Template.id == "plot_field_terrace");
        // Sorted by depth, the plants 0, 3 and 6 are compared, and each has to stand more than 0.3
        // above the one before.
        var heights = RootOf(terraces.Owner).AllBelow<StandsOnBed>(true).Select(crop => crop.Plants!.Position).OrderBy(place => place.Z).Select(place => place.Y).ToArray();
        Assert.True(heights[0] < 0.25f && heights[3] > heights[0] + 0.3f && heights[6] > heights[3] + 0.3f, string.Join(' ', heights));

        // Case 1 holds the peas that were just sown. Moving their time to now has to ripen them
        // while the game runs, without a new start.
        var growing = All<FieldDataProvider>().Single(field => int.Parse(field.Id) == 1);
        growing.Data.CompletionTime = App.EpochTime.NOW();
        _game.Wait(4);
        Assert.Equal(["level3"], SeenLevels(growing.Owner).Distinct());
    }

    [Fact]
    public void Suppliers_show_what_is_left_and_come_to_rest_after_a_tap()
    {
        Enter("material_suppliers", player =>
            player.Call.Tables["prototypes"]["materialSuppliers"]!.Select(kind => new JObject { ["material_supplier_id"] = kind["_id"], ["quarries_left"] = kind["quarry_amount"] }));
        var suppliers = All<MaterialSupplierDataProvider>();
        // Changes all suppliers, gives the game half a second and checks them. The changes add up
        // from call to call, so the order of the calls below matters.
        void Expect(Action<MaterialSupplierDataProvider> change, Func<MaterialSupplierDataProvider, string[]> levels, string? state)
        {
            Array.ForEach(suppliers, change);
            _game.Wait(0.5f);
            Assert.All(suppliers, supplier =>
            {
                Assert.Equal(levels(supplier), SeenLevels(supplier.Owner));
                Assert.Equal(state, supplier.Owner.Renderer.State);
                // Even an empty supplier, which shows no level, must leave something to see; only
                // a hidden one shows nothing.
                Assert.Equal(state != "hidden", RootOf(supplier.Owner).AllBelow<ModelView>().Exists(view => !view.Bounds.IsEmpty));
            });
        }

        // The state "clicking" is expected to have gone back to null by itself within the half
        // second.
        Expect(supplier => supplier.Owner.Renderer.State = "clicking", _ => _levels, null);
        Assert.Contains(_game.World.Scenes.Roots, root => root.Name == "bits" && root.Get<Particles>()!.Living.Count > 0);
        Expect(supplier => supplier.Owner.Renderer.State = "working", _ => _levels, "working");
        // With one quarry left, a kind that began with more than 3 shows level1 alone, the others
        // level1 and level2. The change also has to end "working".
        Expect(supplier => supplier.QuarriesLeft = 1, supplier => _levels[..(supplier.Template.QuarryAmount > 3 ? 1 : 2)], null);
        Expect(supplier => supplier.QuarriesLeft = 0, _ => [], "empty");
        Expect(supplier => supplier.Hide(), _ => [], "hidden");
        _game.Wait(2);
        Assert.DoesNotContain(_game.World.Scenes.Roots, root => root.Name == "bits");
    }

    [Fact]
    public void Nothing_stands_on_the_inner_cells_of_a_pen_or_in_its_gate()
    {
        const float height = 1.2f, ankle = 0.4f;
        Enter("enclosures", player => player.Call.Tables["prototypes"]["enclosures"]!.Select(kind => new JObject { ["enclosure_id"] = kind["_id"], ["animals"] = new JArray() }));
        foreach (var pen in All<EnclosureDataProvider>())
        {
            var (definition, model) = (pen.Owner.GetModule<GameObjectDefinition>()!, RootOf(pen.Owner).GetBelow<ModelView>()!);
            Assert.All(definition.ValidCells!.Concat(definition.EntranceCells!), cell =>
            {
                // The ray starts above the middle of the cell. Rows of the park run towards
                // negative Z, so row 113 has its middle at -113.5.
                var above = new Vector3(pen.Data.cell_x + cell.X + 0.5f, height, -pen.Data.cell_y - cell.Y - 0.5f);
                // From a height of 1.2, a hit nearer than 0.8 is something taller than 0.4. A ray
                // that hits nothing gives null, and that comparison is false, so the cell passes.
                Assert.False(model.Hit(new Ray(above, -Vector3.UnitY)) < height - ankle, pen.Template.id);
            });
        }
    }

    private static SceneObject RootOf(GameEntity entity) => ((ParkRenderComponent)ParkRenderComponent.Instance!).GetGameObjectByEntity(entity)!;

    /// <summary>
    /// A part can be enabled and still have nothing to draw, so its bounds are checked, too.
    /// Sorting lets callers compare sequences.
    /// </summary>
    private static IEnumerable<string> SeenLevels(GameEntity entity) =>
        RootOf(entity).AllBelow<ModelPart>().Where(part => part.Enabled && !part.Bounds.IsEmpty).Select(part => part.Object.Name).Order();

    private T[] All<T>()
        where T : class
    {
        var found = _game.Parks.Own.EntityManager.GetEntities().Select(entity => entity.GetModule<T>()).OfType<T>().ToArray();
        // Without this, the checks over all entities would pass on an empty park.
        Assert.NotEmpty(found);
        return found;
    }

    /// <summary>Enters a park that has these records, numbered from 0, and no others in their list.</summary>
    private void Enter(string list, Func<Server.Storage.Player, IEnumerable<JObject>> records)
    {
        _game = PlayedGame.Start(park =>
        {
            var player = park.NoQuests().Remove(list).Player;
            // Six records make a row, 6 cells apart: number 7 lands at 76, 118. The zeros in front
            // of the id don't matter to int.Parse, which gives the number back.
            foreach (var (i, record) in records(player).Index())
            {
                (record["_id"], record["cell_x"], record["cell_y"], record["scale"]) = ($"{i:D24}", 70 + (i % 6 * 6), 112 + (i / 6 * 6), 1);
                player.Documents.Add(list, $"{i:D24}", record);
            }
        });
        _game.Wait(1);
    }
}

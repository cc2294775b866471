/*
 * Compares two levels for the content tables: the one at which the shared Reach fixture says a
 * thing can first be had, and the one at which a table wants it. The first test walks products,
 * researches, building stages and the costs of land, the second the story tasks. Both gather what
 * comes too late in a list that has to be empty, so one run names all the offenders.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Content.Tests;

/// <summary>Nothing is asked for before it can be had, so no player gets stuck.</summary>
public class ReachTests(Reach reach) : IClassFixture<Reach>
{
    [Fact]
    public void Things_are_within_reach_at_their_level()
    {
        var late = new List<string>();
        void Check(string what, int ready, int wanted)
        {
            if (ready > wanted)
                late.Add($"{what} can be had at level {ready} and is wanted at {wanted}");
        }

        // Clothes whose first clothing entry names a dye are left out. An evolevel of 0 counts as
        // 1, so a product ready at level 1 isn't late.
        foreach (var product in Tables.Rows("products.products").Where(product => (product["clothing"]?[0]?.Text("dye_id") ?? "").Length == 0))
            Check(product.Text("_id"), reach.Product(product.Text("_id")), Math.Max(1, (int)product["evolevel"]!));
        foreach (var research in Tables.Rows("researches"))
            Check(research.Text("_id"), reach.Research(research.Text("_id")), (int)research["evolevel"]!);
        foreach (var stage in Tables.Rows("prototypes.buildings").SelectMany(building => building["upgrades"] as JArray ?? []))
            Check(stage.Text("Id"), reach.Stage(stage.Text("Id")), (int)stage["evo_level"]!);
        // Each product in the price has to be within reach at the level of the land itself.
        foreach (var land in Tables.Rows("extensions"))
            foreach (var cost in land["cost"]!)
                Check($"{land["_id"]}: {cost["product_id"]}", reach.Product(cost.Text("product_id")), (int)land["evo_level"]!);
        Assert.Empty(late);
    }

    [Fact]
    public void Tasks_can_be_done_at_their_level()
    {
        var made = Tables.Rows("products.product_conversions").Select(recipe => recipe.Text("product_id")).ToHashSet();
        var lands = Tables.Rows("extensions").ToDictionary(land => land.Text("_id"));
        // The wanted level is the second part of the id, so "a_12_b" wants 12, and an id without a
        // number there throws. Composites are skipped, but Rows lists their parts as rows of their
        // own. The arm with "when" has to stay above the general "produce", or products without a
        // recipe would pass as merely owned. A type that isn't listed gets Reach.Never.
        var late = from task in Tables.Rows("story_tasks.templates")
                   where task.Text("type") != "composite"
                   let wanted = int.Parse(task.Text("_id").Split('_')[1])
                   let needs = task["params"]!
                   let ready = task.Text("type") switch
                   {
                       "produce" when !made.Contains(needs.Text("product_id")) => Reach.Never,
                       "produce" or "collectProduct" or "haveProduct" or "equip" => reach.Product(needs.Text("product_id")),
                       "build" => reach.Place(needs.Text("object_id")),
                       "upgrade" => reach.Stage(needs.Text("upgrade_id")),
                       "research" => reach.Research(needs.Text("research_id")),
                       "animalEnterEnclosure" => reach.Tame(needs.Text("animal_id")),
                       "extend" => (int)lands[needs.Text("extension_id")]["evo_level"]!,
                       "birthBaby" or "charge" or "evolevelWait" or "expand" or "fillFood" => 1,
                       _ => Reach.Never,
                   }
                   where ready > wanted
                   select $"{task["_id"]} can be done at level {ready}";
        Assert.Empty(late);
    }
}

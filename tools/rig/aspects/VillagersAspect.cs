/*
 * Compares the villagers as whole records first, then each one's skills by id, and last the park's
 * two population counters.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Villagers;

namespace Tuppets.Tools;

/// <summary>Each villager's work, home, age, looks, pockets with their wear, experience and skills.</summary>
public sealed class VillagersAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var villagers = sides.Game.Get<IEmployeeManager>().GetEmployees().ToArray();
        sides.Same("villagers", villagers, sides.Park["employees"], except: "skills");
        foreach (var villager in villagers)
        {
            // Skills were left out above because here both sides are reshaped into a map from
            // skill id to level. A villager the server doesn't know gets an empty list, so any
            // skills in the game are compared with nothing.
            var skills = sides.Park["employees"]!.FirstOrDefault(record => (string?)record["_id"] == villager.Id)?["skills"] ?? new JArray();
            var levels = new JObject(skills.Select(skill => new JProperty((string)skill["skill_id"]!, skill["level"])));
            sides.Same($"villagers[{villager.Id}].skills", villager.Skills.ToDictionary(skill => skill.Template.Id, skill => skill.Level), levels);
        }
        var park = sides.Game.Parks.Own.ParkManager.ParkData!;
        sides.Same("population.current", park.CurrentPopulation, sides.Park["current_population"]);
        sides.Same("population.earned", park.MaySpawnExternalTuppetsCounter, sides.Park["may_spawn_external_tuppets"]);
    }
}

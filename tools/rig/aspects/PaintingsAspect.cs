using Tuppets.Faith;

namespace Tuppets.Tools;

/// <summary>The parts on the walls of the cave. The game also lists those that are missing, the server doesn't.</summary>
public sealed class PaintingsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var game = sides.Game.Get<IPaintingsManager>().GetUserPaintings().SelectMany(painting => painting.PartsData).Where(part => part.AlreadyAdded);
        var server = sides.Park["containers"]!.SelectTokens("[*].chambers[*].paintings[*].parts_collected[*]");
        sides.Same("paintings", game.Select(part => part.PartId).ToList(), new Newtonsoft.Json.Linq.JArray(server));
    }
}

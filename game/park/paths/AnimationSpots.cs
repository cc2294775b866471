using Engine;
using Tuppets.Agents;

namespace Tuppets.Park;

/// <summary>The spots that a place has now. Those of an earlier picture may stand at other buildings by now.</summary>
internal sealed class AnimationSpots(object place)
{
    private readonly List<AnimationSpotComponent> _spots = [];

    public IEnumerable<AnimationSpotComponent> Current => _spots.Where(IsHere);

    public IEnumerable<AnimationSpotComponent> Free => Current.Where(spot => !spot.Occupied);

    public void Add(IEnumerable<AnimationSpotComponent> spots)
    {
        foreach (var spot in spots)
        {
            spot.Place = place;
            _spots.Remove(spot);
            _spots.Add(spot);
        }
        _spots.RemoveAll(spot => spot.Alive() is null || spot.Place != place);
    }

    private bool IsHere(AnimationSpotComponent spot) => spot.Alive() is { Object.ActiveInHierarchy: true } && spot.Place == place;
}

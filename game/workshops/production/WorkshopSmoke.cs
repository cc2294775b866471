using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Workshops;

/// <summary>Tells from afar that somebody is at work in a workshop.</summary>
public class WorkshopSmoke : Component, IEntityPicture
{
    public Particles Smoke = null!;

    private List<VOProductionSlot> _slots = [];

    public bool IsSmoking { get; private set; }

    // The picture may have been another workshop's.
    public void Show(GameEntity entity)
    {
        _slots = entity.GetModule<BuildingDataProvider>()?.Data.production_slots ?? [];
        IsSmoking = false;
        Smoke.Stop(true);
    }

    protected override void Update()
    {
        if (IsSmoking == _slots.Exists(static slot => slot.CompletionTime != null && !slot.IsFinished()))
            return;
        IsSmoking = !IsSmoking;
        if (IsSmoking)
            Smoke.Play();
        else
            Smoke.Stop();
    }
}

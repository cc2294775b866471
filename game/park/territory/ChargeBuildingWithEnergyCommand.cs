/*
 * Marks the extension's building as charged in its local record, tells the server its id and shows
 * a particle effect where it stands.
 */
using System.Collections;
using System.Numerics;
using Tuppets.App;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>The player has spent the energy that an extension's building needs.</summary>
public class ChargeBuildingWithEnergyCommand(ExtensionBuildingDataProvider building) : AbstractCommand
{
    public override string CommandName => "chargeBuildingWithEnergy";

    protected override void ExecuteCommand() => building.Data.charged = true;

    protected override IEnumerator PlayExecutionEffects()
    {
        // Without a mesh or a loaded prefab the effect plays at the origin.
        var place = (building.Owner.Renderer as MeshRenderModule)?.PrefabInstance?.Position ?? Vector3.Zero;
        MessageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(place, Vector3.Zero, "ManaStrikeEffect", null)));
        // Ends the sequence at once: the effect is published, not waited for.
        yield break;
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("building_instance_id", building.Data.id);
}

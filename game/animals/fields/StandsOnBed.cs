using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>Lifts a crop onto the soil below it, since the beds of terraces lie at different heights.</summary>
public class StandsOnBed : Component, IEntityPicture
{
    private const float AboveAll = 3;

    public SceneObject? Plants;

    private GameEntity? _field;

    public void Show(GameEntity entity) => (_field, Enabled) = (entity, true);

    // The field's own picture is built after its crops.
    protected override void LateUpdate()
    {
        var down = new Ray(Object.Position + new Vector3(0, AboveAll, 0), -Vector3.UnitY);
        var soil = (_field?.Renderer as MeshRenderModule)?.PrefabInstance?.GetBelow<ModelView>()?.Hit(down);
        Plants?.LocalPosition = new Vector3(0, AboveAll - (soil ?? AboveAll), 0);
        Enabled = false;
    }
}

using Engine;

namespace Tuppets.App;

/// <summary>Tells the development tools which cameras a scene has and which keys jump to them.</summary>
public class AlignSceneViewToCamera : Component
{
    public Camera? GameCamera { get; set; }

    public Camera? UICamera { get; set; }

    public Key GameKey { get; set; }

    public Key UIKey { get; set; }

    public Key JobProviderKey { get; set; }
}

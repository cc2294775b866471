using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Park;

/// <summary>Keeps the mist over the land off the ground that the player owns. Each point of the picture is a cell.</summary>
public class FogTextureUpdater : Component
{
    // To look at new land after the last cloud has left.
    private const float LookingSeconds = 1.5f;

    private readonly List<MessageSubscriptionToken> _subscriptions = [];

    /// <summary>White for locked cells.</summary>
    public Texture Texture { get; set; } = new(PathNetwork.Width, PathNetwork.Height);

    private static IExtensionManager Territory => ServiceLocator.Get<IExtensionManager>();

    public void RefreshTexture()
    {
        var (width, height) = (PathNetwork.Width, PathNetwork.Height);
        var block = new Color[width * height];
        Array.Fill(block, Color.White);
        Texture.SetPixels(0, 0, width, height, block);
        foreach (var extension in Territory.GetUserExtensions())
        {
            var ground = Territory.GetExtensionDef(extension.id);
            Array.Fill(block, Color.Black, 0, ground.Width * ground.Height);
            Texture.SetPixels(ground.Position.X, ground.Position.Y, ground.Width, ground.Height, block);
        }
        Texture.Apply();
        if (Get<Land>() is { } land)
            (land.Fog, land.Enabled) = (Texture, true);
    }

    protected override void Awake()
    {
        // PERF: the land is worked out only once, when all that stands on it is there.
        if (Get<Land>() is { } land)
            land.Enabled = false;
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.Add(bus.Subscribe<ParkExtendedMessage>(_ => RefreshTexture()));
        _subscriptions.Add(bus.Subscribe<CompleteParkHandledMessage>(_ => RefreshTexture()));
        _subscriptions.Add(bus.Subscribe<ParkSwitchedMessage>(_ => RefreshTexture()));
    }

    protected override void Update()
    {
        if (Get<Land>() is { Enabled: true, IsUnveiling: true })
            ServiceLocator.Get<IMessageBus>().Publish(new HoldPopupsMessage(this, LookingSeconds));
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());
}

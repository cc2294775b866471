using System.IO;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Server;

namespace Tuppets.Tests.Play;

/// <summary>The player buys new ground from the real server.</summary>
public sealed class LandTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("land").FullName;
    private readonly List<string> _refusals = [];

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void A_charged_shrine_opens_new_ground_with_all_that_stands_there()
    {
        using var server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), TablesFolder = Tables.ForPlayer(_folder, Enrich), Log = _refusals.Add });
        using var game = new RunningGame(_folder, server);
        var extended = 0;
        game.Until("the services are there", () => ServiceLocator.Instance?.GetService<IMessageBus>() != null);
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<ParkExtendedMessage>(_ => extended++);
        var stands = false;
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<CompleteParkHandledMessage>(_ => stands = true);
        game.Until("the park stands", () => stands);

        var park = ServiceLocator.Get<IInstanceManager>().Own;
        var territory = ServiceLocator.Get<IExtensionManager>();
        var products = ServiceLocator.Get<IProductManager>();
        var shrine = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .First(entity => entity.GetModule<ExtensionBuildingDataProvider>()?.Data.extension_id == "Level02");
        var gate = shrine.GetModule<ExtensionBuildingDataProvider>()!;
        var suppliers = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER).Count();

        Assert.True(shrine.GetModule<UseEnergyModule>()!.EntityClicked());
        Assert.True(gate.Data.charged);
        Assert.False(territory.IsPositionUnlocked(114, 97));
        territory.ExtendPark(gate);
        Assert.Equal((15, 5), (products.GetProductCount("product_wood"), products.GetProductCount("product_stone")));

        game.Until("the ground is open", () => extended == 1);
        Assert.True(territory.IsPositionUnlocked(114, 97));
        Assert.Equal(Color.Black, game.World.Scenes.Find<FogTextureUpdater>()!.Texture.GetPixel(114, 97));
        Assert.True(park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER).Count() > suppliers);
        Assert.Contains(
            park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS), entity => entity.GetModule<ExtensionBuildingDataProvider>()?.Data.extension_id == "Level03");
        Assert.DoesNotContain(_refusals, line => line.Contains("extendPark") || line.Contains("chargeBuilding"));
        Assert.Empty(game.Faults);
    }

    private static void Enrich(JObject player)
    {
        player["user"]!["evolevel"] = 4;
        foreach (var (product, count) in new[] { ("product_wood", 40), ("product_stone", 30) })
            player.SelectToken($"user.warehouse.products[?(@.product_id=='{product}')]")!["count"] = count;
    }
}

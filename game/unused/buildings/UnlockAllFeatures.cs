using Engine;
using Tuppets.Core;

namespace Tuppets.Buildings;

/// <summary>For developers: shows all feature buttons below it, until the game is loaded again.</summary>
public class UnlockAllFeatures : Component
{
    public void UnlockAll()
    {
        var unlocked = "";
        foreach (var button in Object.AllBelow<UnlockableFeatureButton>(inactiveToo: true))
        {
            var manager = ServiceLocator.Get<IUnlockManager>();
            if (manager.IsObjectUnlocked(button.Id))
                continue;
            unlocked += $"\"{button.Id}\",\n";
            manager.UnlockObject(button.Id);
        }
        if (unlocked.Length > 0)
            World.Log.Write("[Unlock]" + unlocked);
    }
}

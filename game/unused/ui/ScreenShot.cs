using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>For developers: a key that saves what the game shows.</summary>
public class ScreenShot : Component
{
    public string Key { get; set; } = "space";

    public string Path { get; set; } = "D:/Screenshots/";

    public string Prefix { get; set; } = "Screenshot_";

    public string Suffix { get; set; } = ".png";

    public int Counter { get; set; }

    public void Capture()
    {
        var name = Prefix + Counter + Suffix;
        Logger.Log("Saving " + name);
        World.System<Screen>().SavePicture(Path + name);
        Counter++;
    }

    protected override void Update()
    {
        if (World.System<InputState>().WentDown(Key))
            Capture();
    }
}

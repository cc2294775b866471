using System.Globalization;
using System.Numerics;

namespace Engine.Tests;

/// <summary>A world with a canvas, a made-up atlas whose letters are half as wide as high, and a hand on the mouse.</summary>
public sealed class UiWorld : TestWorld
{
    public UiWorld(int width = 1280, int height = 720) : base(width, height)
    {
        Write("Atlas/ui1.json", AtlasIndex());
        // Of the picture only the size at the beginning is read without a window.
        Write("Atlas/ui1.png", [.. new byte[18], 4, 0, 0, 0, 4, 0]);
        Canvas = new SceneObject("canvas");
        Canvas.Add<Canvas>();
        Input = World.System<InputState>();
        Pointers = World.System<Pointers>();
    }

    public SceneObject Canvas { get; }

    public InputState Input { get; }

    public Pointers Pointers { get; }

    /// <summary>A rectangle whose middle lies so far from the middle of its parent.</summary>
    public SceneObject Box(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent ?? Canvas) { Rect = new UiRect { SizeDelta = new Vector2(width, height), AnchoredPosition = new Vector2(x, y) } };
        return box;
    }

    /// <summary>The pixel at which the middle of an object is seen.</summary>
    public Vector2 PixelOf(SceneObject place)
    {
        var middle = place.ToWorld(new Vector3(place.Rect!.Area.Center, 0));
        return World.System<Interface>().ToScreen(new Vector2(middle.X, middle.Y));
    }

    public void Press(Vector2 pixel)
    {
        Input.MoveMouse(pixel);
        Input.SetButton(0, true);
        Step();
    }

    public void MoveTo(Vector2 pixel)
    {
        Input.MoveMouse(pixel);
        Step();
    }

    public void Release()
    {
        Input.SetButton(0, false);
        Step();
    }

    public void Tap(Vector2 pixel)
    {
        Press(pixel);
        Release();
    }

    public void Tap(SceneObject place) => Tap(PixelOf(place));

    public void Hit(Key key, params Key[] held)
    {
        foreach (var one in held)
            Input.SetKey(one, true);
        Input.SetKey(key, true);
        Input.SetKey(key, false);
        foreach (var one in held)
            Input.SetKey(one, false);
        Step(2);
    }

    public void Type(string text)
    {
        Input.Type(text);
        Step();
    }

    private static string AtlasIndex()
    {
        var glyphs = Enumerable.Range(32, 95).Append('•')
            .Select(code => string.Create(CultureInfo.InvariantCulture, $"\"{code}\":[0,0,{(code == 32 ? 0 : 10)},10,0,-0.7,{(code == 32 ? 0 : 0.5)},0.7,0.5]"));
        return $$"""
            {"scale":1,"edge":0.7,"range":0.3,"symbols":{"tick":57347},
             "sprites":{"white":[0,0,8,8,0,0,0,0,0,0],"field":[0,10,64,64,0,0,0,0,0,0],"ramp":[0,80,8,32,0,0,0,0,0,0],
                        "wood":[100,0,64,64,0,0,0,0,0,0],"frame":[200,0,60,60,5,10,10,10,10,0],"products/icon_product_wood":[100,0,64,64,0,0,0,0,0,0],
                        "icon_sprite_missing":[300,0,64,64,0,0,0,0,0,0]},
             "kerning":{"VA":-0.1},
             "glyphs":{"57347":[0,0,10,10,0,-0.7,0.5,0.7,0.5],{{string.Join(',', glyphs)}} }
            }
            """;
    }
}

/*
 * Builds a tip's view from the template its config names and holds it until it is replaced or
 * dismissed. Triggers reach it through Instance, which Awake sets; Update watches for Escape and
 * for presses outside both view and trigger. Replacing and dismissing go through HideToolTip,
 * which also resets the trigger's Displayed.
 */
using System.Numerics;
using Engine;

namespace Tuppets.Tutorial;

/// <summary>Shows one tool tip at a time. A press elsewhere and the way back close it.</summary>
public sealed class ToolTipManager : Component
{
    private const string Folder = "Prefabs/UI/ToolTips/";

    [ThreadStatic]
    private static ToolTipManager? _instance;

    private BaseToolTipView? _view;

    public static ToolTipManager? Instance => _instance.Alive();

    public BaseToolTipView? Current => _view.Alive();

    public void ShowToolTip(IToolTipConfig config)
    {
        // Comes first because it clears Displayed on the old trigger; BaseToolTipTrigger.Show sets
        // its own only after this method returns.
        HideToolTip();
        var template = World.Assets.TryLoad<Template>(Folder + config.PrefabName) ?? throw new InvalidOperationException($"The tool tip {config.PrefabName} has no template.");
        _view = Things.Copy(template.Prototype, Object).Get<BaseToolTipView>() ?? throw new InvalidOperationException($"{config.PrefabName} is no tool tip.");
        _view.SetData(config);
    }

    public void HideToolTip()
    {
        if (Current is not { } view)
            return;
        _view = null;
        // While Displayed stays true, the trigger's Show returns early and its tip can't open
        // again.
        view.GetData()?.Trigger.Displayed = false;
        view.Object.SetActive(false);
        view.Object.Destroy();
    }

    protected override void Awake() => _instance = this;

    protected override void Update()
    {
        if (Current is not { } view)
            return;
        var input = World.System<InputState>();
        if (input.WentDown(Key.Escape))
        {
            input.UseBack();
            HideToolTip();
        }
        else if ((input.WentDown(0) && IsBeside(view, input.Mouse)) || input.Touches.Any(touch => touch.Phase == TouchPhase.Began && IsBeside(view, touch.Position)))
        {
            HideToolTip();
        }
    }

    /// <summary>
    /// False for a press on the trigger too; if that has no rect, only the view counts.
    /// </summary>
    private static bool IsBeside(BaseToolTipView view, Vector2 pixel) =>
        !view.Object.Rect!.ContainsScreen(pixel) && view.GetData()?.Trigger.Object.Rect?.ContainsScreen(pixel) != true;
}

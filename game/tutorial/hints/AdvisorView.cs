using Engine;
using Tuppets.Ui;

namespace Tuppets.Tutorial;

/// <summary>Shows the advisor alive in the view beside it. He is there only while he is seen.</summary>
public class AdvisorView : Component
{
    public SceneObject Figure = null!;

    private FigurePreview? _preview;

    // Not at once: the view's size is known after the first layout.
    protected override void Update()
    {
        if (_preview != null)
            return;
        var figure = Things.Copy(Figure);
        figure.SetLayer("UI3D");
        _preview = FigurePreview.Of(Get<UIGameEntityView>()!, figure);
    }

    protected override void OnDisable()
    {
        _preview?.Dispose();
        _preview = null;
    }
}

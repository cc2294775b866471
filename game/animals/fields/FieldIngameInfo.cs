using Engine;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Tutorial;

namespace Tuppets.Animals;

/// <summary>The panel over a field that isn't ripe yet.</summary>
public class FieldIngameInfo : IngameInfoWithTimer
{
    public Picture? Icon;
    public SceneObject? TimeArea;

    private FieldDataProvider? _field;

    public override void Init()
    {
        base.Init();
        _field = Entity.GetModule<FieldDataProvider>();
        Refresh(true);
    }

    public void FinishSeed() => _field?.FinishSeed();

    public void Cancel() => _field?.Cancel();

    /// <param name="forceRefresh">Also while it is hidden.</param>
    public void Refresh(bool forceRefresh)
    {
        ForceShow = false;
        if (!forceRefresh && !Object.ActiveInHierarchy)
            return;
        UpdateTime();
        if (_field?.CurrentProduct is { } seed)
            Icon?.Sprite = ProductUtils.GetSprite(seed);
    }

    public void UpdateTime()
    {
        var left = _field?.CompletionTime?.GetRemainingSeconds();
        TimeLabel?.Text = left != null ? DateUtils.timeSpanString(left.Value, false) : "";
        TimeArea?.SetActive(left != null);
        ShowWaiting(left == null, _field?.IsWorkerWalking == true);
        // There is nothing left to buy, and the pin wants the place.
        if (left == 0)
            Hide(false);
    }

    protected override void OnTick() => UpdateTime();
}

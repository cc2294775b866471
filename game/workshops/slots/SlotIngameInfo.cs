/*
 * Fills the panel over a building from one work slot, which Init fetches and the other methods
 * then read. Refresh decides from the materials which buttons show and ends in UpdateTime, which
 * sets only the time and the status line. OnTick runs just that lighter part, unless the slot has
 * become finished or stopped being so, when the buttons must change too.
 */
using Engine;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>The panel over a building with slots: what its first slot lacks, and how far the work is.</summary>
public abstract class SlotIngameInfo<TSlot> : ResourceIngameInfo
    where TSlot : class, IWorkSlot
{
    public SceneObject? CloseButton;

    /// <summary>Stands in the place of the time while none runs.</summary>
    public Label? Status;

    private bool _wasFinished;

    protected TSlot Slot { get; private set; } = null!;

    /// <summary>The materials of the whole batch; none while the slot is empty.</summary>
    protected abstract IEnumerable<ProductCount>? Needs { get; }

    protected abstract int NeededFood { get; }

    protected virtual bool AwaitsStart => Slot.AwaitsStart();

    public override void Init()
    {
        base.Init();
        // Refresh reads Slot, which is null until here.
        Slot = GetSlot(Entity.GetModule<BuildingDataProvider>()!.Data);
        Refresh(true);
    }

    public override void Refresh(bool forceRefresh)
    {
        var rows = Needs?.Select(need => Row(need.Product, need.Count)).ToList();
        // With a UserCount of 4 against a Count of 6, the materials show and the start button
        // stays hidden; at 6 it is the other way round.
        var lacks = AwaitsStart && rows?.Exists(row => row.UserCount < row.Count) == true;
        ForceShow = rows != null && AwaitsStart && !lacks;
        if (rows == null || !(ForceShow || forceRefresh || Object.ActiveInHierarchy))
            return;
        _wasFinished = Slot.IsFinished();
        // Starting takes the materials out of the stock, so started work lists none.
        SetDataWithFood(Slot.Started ? [] : rows, NeededFood);
        ProductParent?.SetActive(lacks);
        StartButton?.SetActive(AwaitsStart && !lacks);
        BuyButton?.SetActive(lacks && MayBuy(rows));
        CloseButton?.SetActive(Slot.IsActive() && !_wasFinished);
        FinishButton?.SetActive(Slot.HasWorkLeft());
        ShowJob();
        UpdateTime();
    }

    public void UpdateTime()
    {
        var left = Slot.CompletionTime?.GetRemainingSeconds();
        TimeArea?.SetActive(left > 0);
        if (left is { } seconds)
            ShowTime(seconds);
        // Null > 0 is false, so started work without a completion time shows its status too; left
        // <= 0 would hide it.
        Status?.Object.SetActive(Slot.Started && !(left > 0));
        Status?.Text = left == 0 ? Loca.Get("finished_label")
            : Entity.GetModules<WorkingPlaceModule>().Any(place => place.IsWorkerWalking) ? Loca.Get("info_worker_coming") : Loca.Get("info_needs_worker");
    }

    protected abstract TSlot GetSlot(VOBuilding building);

    /// <summary>Shows what is being made.</summary>
    protected abstract void ShowJob();

    protected virtual bool MayBuy(List<ProductUserCount> rows) => true;

    protected override void OnTick()
    {
        if (Slot.IsFinished() != _wasFinished)
            Refresh(true);
        else
            UpdateTime();
    }
}

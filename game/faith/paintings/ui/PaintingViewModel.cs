/*
 * Lays one painting out as three by three tiles and plays the effects for a newly added part and a
 * completed painting. Assigning Data runs Refresh, which creates the tiles once and then refills
 * them from the template and the player's record. A ShowPartAddedEffectMessage for this painting
 * starts Appear, which reveals the tile and then starts Celebrate, which shows the boost text and
 * sends the rewards flying. The Data setter can start Celebrate too, and IsCelebrationDue on the
 * painting keeps the two ways from celebrating twice.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>One painting on the wall. Parts that are in place join without a line.</summary>
public class PaintingViewModel : ViewModelBehavior
{
    private const int Size = VOPaintingTemplate.GridSize;
    private const float AppearDelay = 0.4f;

    // The last part has landed.
    private const float CompleteDelay = 0.8f;
    private const float CompleteSeconds = 5;
    private const string PartSound = "gems";
    private const string CompleteSound = "task-done";

    // Where the borders of a tile face, in their order.
    private static readonly (int X, int Y)[] _sides = [(0, -1), (1, 0), (0, 1), (-1, 0)];

    public PaintingPartViewModel PartPrefab = null!;
    public Label TxtTitle = null!;
    public SceneObject PartsRoot = null!;
    public Label TxtBoost = null!;
    public float BoostTextAlphaInactive;
    public List<Graphic> ImgDecos = [];
    public SparkBurst CompleteEffect = null!;

    /// <summary>Says for a while what the finished painting is good for.</summary>
    public AppearingEffects Complete = null!;
    public Label TxtCompleteBoost = null!;

    /// <summary>Row by row, from the top.</summary>
    [NotCopied]
    public List<PaintingPartViewModel> Parts { get; } = [];

    [NotCopied]
    public VOPainting? Data
    {
        get;
        set
        {
            // Assigning the same painting again, as a refresh may do, does not cut short a
            // completion text that is still showing.
            if (field != value)
                Complete.Object.SetActive(false);
            field = value;
            Refresh();
            // The window was closed, or the page turned, before the last part was seen.
            if (value is { IsCelebrationDue: true } && value.PartsData.TrueForAll(part => !part.PendingActivation))
                StartRoutine(Celebrate(value));
        }
    }

    private static IPaintingsManager Paintings => ServiceLocator.Get<IPaintingsManager>();

    public void Refresh()
    {
        if (Data is null || Paintings.GetPaintingTemplate(Data.Id) is not { } template)
            return;

        ImgDecos.ForEach(deco => deco.Color = Paintings.GetThemeColor(template.Theme));
        TxtTitle.Text = Loca.Get(template.Id);
        TxtBoost.Text = template.Rewards.Find(reward => reward.Type == RewardType.Boost)?.DescriptionTranslation ?? "";
        TxtBoost.Alpha = Data.IsComplete(template) ? 1 : BoostTextAlphaInactive;
        // Copies are made until there are nine; later calls find them in place and reuse them.
        while (Parts.Count < Size * Size)
            Parts.Add(Things.Copy(PartPrefab, PartsRoot));
        foreach (var (index, tile) in Parts.Index())
        {
            // Index 5 becomes x = 5 % 3 = 2 and y = 5 / 3 = 1, the right end of the middle row.
            var (x, y) = (index % Size, index / Size);
            tile.PartNumber = template.GetPartNumber(x, y);
            tile.Data = PartAt(x, y);
            // A line is drawn where the neighbour on that side is known but not yet added. For the
            // tile at (1, 0) the top neighbour is (1, -1), outside the grid, so PartAt gives null
            // and the top line stays hidden.
            foreach (var (border, side) in _sides.Index())
                tile.ShowBorder(border, PartAt(x + side.X, y + side.Y)?.AlreadyAdded == false);
        }

        PaintingPartData? PartAt(int x, int y) => template.Parts.Find(part => part.XPos == x && part.yPos == y) is { } part ? Data.GetPart(part.Id) : null;
    }

    protected override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(_bus.Subscribe<ShowPartAddedEffectMessage>(OnShowPartAddedEffect));
    }

    private void OnShowPartAddedEffect(ShowPartAddedEffectMessage msg)
    {
        // The message goes out over the bus, so a page that shows another painting has to ignore
        // it.
        if (Data?.Id != msg.PaintingId)
            return;

        Refresh();
        StartRoutine(Appear(msg.PartId));
    }

    private IEnumerator Appear(string partId)
    {
        yield return Wait.Seconds(AppearDelay);
        // If the tiles hold another painting after the wait, the part is not found and neither
        // effect nor sound is played.
        if (Parts.Find(tile => tile.Data?.PartId == partId) is not { } added)
            yield break;

        added.ShowPartAddedEffect();
        ServiceLocator.Get<ISoundManager>().PlaySound(PartSound);
        StartRoutine(Celebrate(Data!));
    }

    private IEnumerator Celebrate(VOPainting painting)
    {
        yield return Wait.Seconds(CompleteDelay);
        // After the wait the page may show another painting, or another run may have used up the
        // flag. In the first case the flag stays set, so the Data setter can celebrate when the
        // painting is shown again.
        if (Data != painting || !painting.IsCelebrationDue)
            yield break;

        painting.IsCelebrationDue = false;
        ServiceLocator.Get<ISoundManager>().PlaySound(CompleteSound);
        CompleteEffect.Play();
        TxtCompleteBoost.Text = TxtBoost.Text;
        Complete.Object.SetActive(true);
        Complete.AppeareanceTimeLimit = CompleteSeconds;
        Complete.PopIn();
        foreach (var reward in Paintings.GetPaintingTemplate(painting.Id)!.Rewards)
            RewardFlight.Start(_bus, reward, CompleteEffect.Object.Position, true);
    }
}

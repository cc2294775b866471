/*
 * Shows the part from one box and lets the player either add it to its painting or recycle the box
 * for rewards. ProcessData finds the painting by the part id, fills the tile and decides whether
 * the part can be used. The two button handlers then act on the stored data through the paintings
 * manager and close the popup.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Faith;

public class PaintingPartNotificationData : PlainNotificationData
{
    public required string PaintingPartId { get; init; }

    public required string PaintingBoxId { get; init; }
}

/// <summary>What a box holds. It is painted on the wall or traded in.</summary>
public class PaintingPartNotification : AbstractNotification<PaintingPartNotificationData>
{
    public PaintingPartViewModel PartVM = null!;
    public Button BtnUsePart = null!;
    public Label TxtTitle = null!;
    public Label TxtNotUsable = null!;

    private VOPaintingTemplate? _painting;

    private static IPaintingsManager Paintings => ServiceLocator.Get<IPaintingsManager>();

    public void OnUsePaintingPart()
    {
        if (_data is null || _painting is null)
            return;

        Paintings.AddPaintingPartToPainting(_data.PaintingBoxId, _data.PaintingPartId);
        // The part has to be added first: the painting that receives this message refreshes from
        // its data and then lets the tile appear.
        _bus.Publish(new ShowPartAddedEffectMessage(this, _painting.Id, _data.PaintingPartId, PartVM.Object.Position));
        Close();
    }

    public void OnRecyclePaintingPart()
    {
        if (_data is null)
            return;

        Paintings.RecyclePaintingBox(_data.PaintingBoxId, _data.PaintingPartId);
        foreach (var reward in Paintings.GetPartTemplate(_data.PaintingPartId)?.RecycleRewards ?? [])
            RewardFlight.Start(_bus, reward, PartVM.Object.Position, true);
        Close();
    }

    protected override void ProcessData(PaintingPartNotificationData data)
    {
        base.ProcessData(data);
        SkipCloseAnimation = true;
        _painting = Paintings.GetPaintingTemplateForPart(data.PaintingPartId);
        // A part at x 2, y 0 of the painting with index 1 gets (1 * 3 + 0) * 3 + 2 + 1 = 12. An
        // unknown part gets 0.
        PartVM.PartNumber = Paintings.GetPartTemplate(data.PaintingPartId) is { } part ? _painting!.GetPartNumber(part.XPos, part.yPos) : 0;
        // A record made for this tile alone, marked as added and not pending, so the picture shows
        // even while the painting lacks the part.
        PartVM.Data = new PaintingPartData(data.PaintingPartId, true, false, true);
        TxtTitle.Text = _painting is null ? "" : Loca.Get(_painting.Id);

        // With no painting the comparison with null is false, so the button is disabled and the
        // level text is chosen.
        var isUnderstood = ServiceLocator.Get<IUserManager>().User.EvoLevel >= _painting?.EvoLevel;
        BtnUsePart.Interactable = isUnderstood && Paintings.PartUsable(data.PaintingPartId);
        TxtNotUsable.Object.SetActive(!BtnUsePart.Interactable);
        TxtNotUsable.Text = isUnderstood ? Loca.Get("paintingpart_not_usable_already_placed") : Loca.Get("paintingpart_not_usable_evolevel");
    }
}

/*
 * Draws one tile of a painting and switches between its missing, loading and painted look.
 * Assigning Data runs Refresh, which derives the look from the two flags of the part and from
 * whether its picture is in the cave parts repository. If the picture is not there, Refresh asks
 * for the textures of the theme, and the repository's message about this part runs Refresh again.
 * The tile also starts the animation of a newly added part and lets the player buy a missing one
 * for premium currency.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>A ninth of a painting: missing, about to appear, loading or painted.</summary>
public class PaintingPartViewModel : ViewModelBehavior
{
    private const string AddPart = "AddPart";

    public Picture ImgPart = null!;
    public SceneObject GOActive = null!;
    public SceneObject GOMissing = null!;
    public SceneObject GOLoading = null!;

    /// <summary>Top, right, bottom, left.</summary>
    public List<Graphic> ImgBorders = [];
    public Label TxtPartNumber = null!;
    public List<SparkBurst> PartAddedEffects = [];
    public Animator Animator = null!;

    /// <summary>
    /// Set it before Data: it changes nothing on screen by itself, and the label is written by the
    /// Refresh that the Data setter runs.
    /// </summary>
    [NotCopied]
    public int PartNumber { get; set; }

    [NotCopied]
    public PaintingPartData? Data
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    private static CavePartsRepository Pictures => ServiceLocator.Get<CavePartsRepository>();

    private VOPaintingTemplate? Painting => Data is null ? null : ServiceLocator.Get<IPaintingsManager>().GetPaintingTemplateForPart(Data.PartId);

    public void Refresh()
    {
        // A part that is added but still pending shows none of the three objects, so the tile
        // stays blank until ShowPartAddedEffect clears the flag.
        var isShown = Data is { AlreadyAdded: true, PendingActivation: false };
        var isLoaded = isShown && Pictures.Contains(Data!.PartId);
        TxtPartNumber.Text = $"{PartNumber}";
        // A tile without data counts as missing too.
        GOMissing.SetActive(Data?.AlreadyAdded != true);
        GOActive.SetActive(isLoaded);
        GOLoading.SetActive(isShown && !isLoaded);
        if (isLoaded)
            ImgPart.Sprite = new Sprite(Pictures.GetEntry(Data!.PartId), Data.PartId);
        else if (isShown && Painting is { } painting)
            Pictures.LoadTheme(painting.Theme);
    }

    public void ShowBorder(int border, bool shown) => ImgBorders[border].Object.SetActive(shown);

    public void ShowPartAddedEffect()
    {
        // Cleared before Refresh, or the picture would stay hidden while the animation runs.
        Data?.PendingActivation = false;
        Refresh();
        Animator.SetBool(AddPart, true);
    }

    /// <summary>The end of the animation calls this.</summary>
    public void OnPartAddedEffectDone()
    {
        Animator.SetBool(AddPart, false);
        PartAddedEffects.ForEach(effect => effect.Play());
    }

    public void OnBuyPart()
    {
        // Null data fails this pattern as well, so a purchase needs a known part that is not yet
        // in place.
        if (Data is not { AlreadyAdded: false } || Painting is not { } painting)
            return;

        var request = new BuyPaintingPartRequest(Data.PartId, new VOPrice((uint)painting.PartPrice, Currency.Premium));
        request.ShowConfirmationPopup(
            Loca.Get("buy_paintingpart_popup_title"),
            Loca.Get("buy_paintingpart_popup_content"),
            _ => ServiceLocator.Get<IPaymentManager>().ExecuteRequest(request),
            "family/lifephase4",
            null,
            false);
    }

    protected override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(_bus.Subscribe<ResourceMessage>(OnResourceLoaded));
    }

    private void OnResourceLoaded(ResourceMessage msg)
    {
        if (msg.Sender is CavePartsRepository && msg.SpriteName == Data?.PartId)
            Refresh();
    }
}

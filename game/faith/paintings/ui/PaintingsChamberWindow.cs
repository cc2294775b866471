/*
 * Keeps the theme buttons, the painting pages and the box list of the chamber on one selected
 * theme. SwitchTheme and LateInit choose the theme and call Refresh, which corrects it to an
 * allowed one and hands it to the other views. When no theme is allowed, a text with the required
 * level takes the place of the paintings. registerServices has to run before these, since they all
 * use the paintings manager it fetches.
 */
using System.Globalization;
using Engine;
using Tuppets.App;

namespace Tuppets.Faith;

/// <summary>The painted walls: the paintings of one theme, and the boxes that hold their parts.</summary>
public class PaintingsChamberWindow : ChamberWindow
{
    public PaintingsAreaViewModel PaintingsArea = null!;
    public BoxesWarehouseViewModel BoxesWareHouse = null!;
    public List<ThemeSelectionButton> ThemeSelectionButtons = [];
    public List<Graphic> ImgDecos = [];
    public List<Particles> AmbientParticles = [];

    /// <summary>Stands where the paintings would, while the player's level has none.</summary>
    public Label TxtNotYet = null!;

    private IPaintingsManager _paintings = null!;
    private PaintingThemes _theme;

    public void SwitchTheme(string themeName)
    {
        // The name must be that of an enum member, or Parse throws; the theme buttons pass their
        // own theme's name.
        _theme = Enum.Parse<PaintingThemes>(themeName);
        Refresh(null);
    }

    /// <param name="paintingId">The painting to bring into view.</param>
    public void Refresh(string? paintingId)
    {
        var allowed = _paintings.GetAllowedThemes().ToList();
        // With no allowed theme this falls back to the enum's default value, which still sets the
        // colours and the box list.
        if (!allowed.Contains(_theme))
            _theme = allowed.FirstOrDefault();
        ThemeSelectionButtons.ForEach(button => button.ChangeState(_theme));
        SetAmbientColor();
        BoxesWareHouse.Refresh(_theme);
        PaintingsArea.Object.SetActive(allowed.Count > 0);
        TxtNotYet.Object.Parent!.SetActive(allowed.Count == 0);
        if (allowed.Count > 0)
        {
            PaintingsArea.Refresh(_paintings.GetUserPaintings(_theme), paintingId);
            return;
        }
        // With templates for levels 4, 2 and 7 the text names 2, the first level that opens a
        // painting; with no templates it names 0.
        var level = _paintings.GetPaintingTemplates().MinBy(template => template.EvoLevel)?.EvoLevel ?? 0;
        TxtNotYet.Text = Loca.Get("popup_higher_evo_level_required_content", "level", level.ToString(CultureInfo.InvariantCulture));
    }

    public void SetAmbientColor()
    {
        var color = _paintings.GetThemeColor(_theme);
        ImgDecos.ForEach(deco => deco.Color = color);
        AmbientParticles.ForEach(particles => particles.Color = color);
    }

    protected override void registerServices()
    {
        base.registerServices();
        _paintings = _serviceLocator.GetService<IPaintingsManager>();
    }

    protected override void LateInit()
    {
        var module = Container.Owner.GetModule<PaintingsChamberModule>();
        var news = module?.News is { } painting && _paintings.GetAllowedThemes().Contains(painting.Theme) ? painting : null;
        // Cleared even when its theme is not allowed, so the same news is not brought up at the
        // next opening.
        module?.News = null;
        _theme = news?.Theme ?? _theme;
        Refresh(news != null ? (string)news.Id : null);
        base.LateInit();
    }
}

/*
 * Times frames around the build window: closed, through its first opening, open, and through a
 * change to the decorations. Each step builds on the one before, as the tab is changed in the
 * window that the opening has left on the screen.
 */
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>The build window, opened for the first time.</summary>
public sealed class BuildWindowMeasure : IMeasure
{
    public string Name => "build";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = park => park.NoQuests(), IsShown = true });
        game.Wait(3);
        yield return new Measured("a frame with the window closed", ValleyMeasure.Times(game, 30)[15], "ms", 33);
        // Published inside During, so what the bus does at once counts with the first frame.
        var opening = BasketMeasure.During(game, () => game.Get<IMessageBus>().Publish(new Navigate(this, typeof(ConstructionWindow), NavigateAction.Show)));
        yield return new Measured("the longest frame of its first opening", opening.Max(), "ms", 100);
        game.Wait(1);
        yield return new Measured("a frame with the window open", ValleyMeasure.Times(game, 30)[15], "ms", 33);
        var tab = BasketMeasure.During(game, () => game.UntilShown<ConstructionWindow>().FilterByCategory(ConstructionCategory.Decoration));
        yield return new Measured("the longest frame of a change of tab", tab.Max(), "ms", 100);
    }
}

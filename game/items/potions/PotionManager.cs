/*
 * Gives potion products their effects, and carries out their use. As a registered template
 * extender it reads the effects from the product data; all later questions about a potion go
 * through that extension. Energy potions are drunk through UsePotion, which asks first if energy
 * would be lost. Others are poured through CheckAndApplyPotionHandlers, reached by dropping a
 * potion on an entity or from PotionEffectInputMode, and the handlers on the entity decide whether
 * they take an effect.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

public class PotionManager(IMessageBus bus, IProductManager productManager, IEnergyProvider energyProvider)
    : InitializableService(bus), IProductTemplateExtender, IPotionManager
{
    /// <summary>
    /// Kept to see whether its energy is still in flight; until that lands, UsePotion ignores
    /// further taps.
    /// </summary>
    private UseEnergyPotion? _lastDrink;

    public override int PriorityNum => 2;

    public virtual IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data)
    {
        // Null leaves other products without the extension, which is how a drop is later
        // recognised as no potion. A potion without effect data stops with an exception instead.
        if (!template.Categories.Contains(ProductCategory.Potion))
            return null;
        var effects = data["potion_effects"] ?? throw new FormatException("potion_effects missing on product " + template.Id);
        return new VOPotionEffects { PotionEffects = [.. effects.Select(Read)] };
    }

    public virtual IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) => null;

    public virtual void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
    }

    public virtual void UsePotion(IUserProduct product, MoveSpriteVisualEffect? effect)
    {
        var amounts = PotionRules.EnergyOf(product.ProductTemplate);
        // Who taps twice means one: its energy isn't in the bar yet, by which the question goes.
        if (amounts.Count == 0 || product.Count < 1 || _lastDrink?.IsOnItsWay == true)
            return;
        var (total, info) = (amounts.Sum(amount => (int)amount), energyProvider.EnergyInfo);
        // As the bar tells it: nobody is asked about a part of one.
        if ((int)info.Energy + total <= info.MaxEnergy)
        {
            RefillEnegry(product, effect);
            return;
        }
        var question = Loca.Get("mana_potion_use_energy_content", ["mana_energy", $"{total}", "current_energy", $"{(int)info.Energy}", "max_energey", $"{info.MaxEnergy}"]);
        _bus.Publish(new ShowPopupMessage(this, NotificationConfigBuilder.CreatePopupNotificationConfig(
            Loca.Get("mana_potion_use_energy_titel"), question, _ => RefillEnegry(product, effect), [], "icon_energy", showNegativButton: true)));
    }

    /// <summary>
    /// Drinks exactly one, either straight from UsePotion or when the player agrees to the
    /// question. Without a flight the command credits the energy as soon as it is added.
    /// </summary>
    public void RefillEnegry(IUserProduct product, MoveSpriteVisualEffect? effect)
    {
        // Two questions may have been asked about the last one.
        if (product.Count < 1)
            return;
        _lastDrink = new UseEnergyPotion(product, 1, energyProvider, effect == null ? null : new EffectMessage(this, effect));
        _lastDrink.Execute();
    }

    public virtual void CheckAndApplyPotionHandlers(IPotionEffects? potionEffects, GameEntity entity, IUserProduct product)
    {
        // Apply comes last because it already uses potions up; missing effects or an empty stock
        // end here without a word to the player.
        if (potionEffects?.PotionEffects is not { } effects || product.Count < 1 || Apply(effects, entity, product))
            return;
        // A villager who takes nothing passes the potion on to the place of work. The inner call
        // also reports a failure, so the player sees one popup, not two.
        if (entity.GetModule<EmployeeDataProvider>()?.CurrentAssignment is { } assignment)
        {
            CheckAndApplyPotionHandlers(potionEffects, assignment.Owner, product);
            return;
        }
        var data = new StandardNotificationData
        {
            Title = Loca.Get("popup_potion_effect_not_available_title"),
            Content = Loca.Get(PotionRules.EnergyOf(product.ProductTemplate).Count > 0 ? "popup_potion_of_mana_desc" : "popup_potion_effect_not_available_desc"),
            Icon = NotificationIcons.ERROR,
        };
        _bus.Publish(new ShowPopupMessage(this, typeof(StandardNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], data));
    }

    /// <summary>
    /// An entity is listed once for each effect that it takes, so a potion with two fitting effects
    /// can name it twice.
    /// </summary>
    public virtual List<GameEntity> GetValidPotionTargets(IPotionEffects effects) =>
    [
        .. from effect in effects.PotionEffects ?? []
           from entity in ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntities()
           where entity.GetModules<IPotionHandler>().Any(handler => handler.CanHandlePotion(effect))
           select entity,
    ];

    protected override void InitializeSelf()
    {
        productManager.RegisterProductInfoHandler(this);
        IsInitializedSelf = true;
        AddSubscribtionForCleanup(_bus.Subscribe<ObjectDroppedMessage>(OnObjectDropped));
    }

    protected override void DeInitializeSelf() => _lastDrink = null;

    private static IPotionEffect Read(JToken data)
    {
        var effect = new VOPotionEffect();
        // The object is made first and then filled, since the list holds an interface that can't
        // be instantiated.
        RemoteServices.Converter.PopulateObject(effect, data.ToString(Formatting.None), false);
        return effect;
    }

    // Each job that takes an effect uses up one potion, for as long as there are any.
    private static bool Apply(List<IPotionEffect> effects, GameEntity entity, IUserProduct product)
    {
        var handled = false;
        foreach (var effect in effects)
        {
            // The copy keeps the loop valid if handling a potion changes the entity's modules.
            foreach (var handler in entity.GetModules<IPotionHandler>().ToArray())
            {
                // Asked anew each time, because the job before may have used up the last potion:
                // with one potion and two fitting jobs, only the first gets it.
                if (product.Count < 1 || !handler.CanHandlePotion(effect))
                    continue;
                handler.HandlePotion(product, effect);
                handled = true;
            }
        }
        return handled;
    }

    private void OnObjectDropped(ObjectDroppedMessage message)
    {
        if (message.DropObject is not IUserProduct product || product.ProductTemplate.GetExtensionData<IPotionEffects>() is not { } effects)
            return;
        // The drop counts as answered even if no job takes the potion; the popup then tells the
        // player. Drops of anything else are left to other listeners.
        DragDropManager.Answer();
        CheckAndApplyPotionHandlers(effects, message.Entity, product);
    }
}

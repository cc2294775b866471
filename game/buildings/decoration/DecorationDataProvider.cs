/*
 * Gives a decoration its action names for creating, updating and removal, and builds the command
 * that creates it.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

public class DecorationDataProvider : ParkObjectDataProvider<VODecorationTemplate, VODecoration>, IRemovable
{
    public DecorationDataProvider(GameEntity owner, VODecorationTemplate template, VODecoration data, IMessageBus messageBus)
        : base(owner, template, data, GameEntityTypeDrask.DECORATIONS)
    {
        MessageBus = messageBus;
        CreateAction = "createDecoration";
        UpdateAction = "updateDecoration";
        RemovalAction = "removeDecoration";
    }

    protected IMessageBus MessageBus { get; }

    public override AbstractCommand CreateEntityCommand() => CreateEntityCommand("CreateDecorationCommand", DefaultSound);

    /// <summary>
    /// Answers without looking at any state, so a subclass whose removal depends on a condition has
    /// to override it.
    /// </summary>
    public virtual RemovableResult Removable() => RemovableResult.Removable;
}

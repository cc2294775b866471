using Tuppets.App;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>
/// Ties an entity to its record, and tells the server of what the player does with it. Each kind of object names its own
/// actions; one that stays without a name is never used.
/// </summary>
public class ParkObjectDataProvider(GameEntity owner, VOParkObjectTemplate template, VOParkObject data, GameEntityType gameEntityType)
    : IGameEntityDataProvider, IGameEntityModule, ITemplateNameProviderModule
{
    protected const string DefaultSound = "gebaeude_platzieren_sound";

    public virtual string Id => Data.id;

    public VOParkObjectTemplate Template { get; } = template;

    /// <summary>The record that the park holds, too.</summary>
    public VOParkObject Data { get; } = data;

    public virtual GameEntityType GameEntityType { get; } = gameEntityType;

    /// <summary>Names the kind of the object, not its template.</summary>
    public virtual string TemplateName => GameEntityType.TypeString;

    public virtual GameEntity Owner { get; set; } = owner;

    public bool IsHidden { get; private set; }

    protected string CreateAction { get; init; } = "";

    protected string UpdateAction { get; init; } = "";

    protected string RemovalAction { get; init; } = "";

    /// <summary>Writes into the record where the entity stands.</summary>
    public void UpdatePosition()
    {
        if (Owner?.Spatial is not { } spatial)
            return;
        Data.cell_x = spatial.Cell.X;
        Data.cell_y = spatial.Cell.Y;
        Data.flipped = spatial.Flipped;
        Data.Rotation = spatial.Rotation;
    }

    public virtual void CommitEntityCreation()
    {
        UpdatePosition();
        CreateEntityCommand().Execute();
    }

    public virtual void CommitUpdate(bool premiumMove)
    {
        UpdatePosition();
        new UpdateEntityCommand(UpdateAction, this, premiumMove).Execute();
    }

    public virtual void CommitEntityRemoval() => RemoveEntityCommand().Execute();

    public virtual AbstractCommand CreateEntityCommand() => new CreateEntityCommand(CreateAction, this, DefaultSound);

    public virtual AbstractCommand RemoveEntityCommand() => new RemoveEntityCommand(RemovalAction, this);

    public virtual void Hide() => IsHidden = true;

    public virtual void Show() => IsHidden = false;

    public void PlaySound(string soundName = DefaultSound) => Owner?.GetModule<ISoundModule>()?.PlaySound(soundName);
}

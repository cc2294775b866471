/*
 * Connects the editor's buttons with StaticInvalidCellsEditorComponent and marks the cells of the
 * selected entity. Selections arrive over the message bus from Start until the panel is destroyed.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Developer;

/// <summary>The editor's controls over the running game. The object that was tapped last shows its cells.</summary>
public class EditorPanel : Component
{
    public Label EditLabel = null!;

    private MessageSubscriptionToken? _subscription;
    private StaticInvalidCellsEditorComponent? _cells;

    protected override void Start()
    {
        _cells = World.Scenes.Find<StaticInvalidCellsEditorComponent>();
        _subscription = ServiceLocator.Get<IMessageBus>().Subscribe<GameEntitySelectedMessage>(message => Select(message.GameEntity));
    }

    /// <summary>
    /// Read anew at each update, because editing can also end without this panel.
    /// </summary>
    protected override void Update() => EditLabel.Text = _cells?.Edit == true ? "Drop changes" : "Edit cells";

    protected override void OnDestroyed() => _subscription?.Dispose();

    public void ToggleEdit() => _cells?.Edit = !_cells.Edit;

    public void SaveCells() => _cells?.Save();

    private void Select(GameEntity entity)
    {
        // Wipes the marks of the previous selection, even if no companion is found for the new
        // one.
        World.System<Gizmos>().Clear();
        var selected = World.Scenes.FindAll<GameEntityEditorComponent>().Find(companion => companion.Subject == entity);
        selected?.OnDrawGizmosSelected();
        selected?.GetBelow<VisualElementEditorComponent>()?.OnDrawGizmosSelected();
    }
}

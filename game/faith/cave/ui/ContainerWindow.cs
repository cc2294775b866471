/*
 * Lists the chambers of a cave as doors. Init takes the open ones from the chamber modules of the
 * cave's owner and the closed ones from the templates for its container id, then fills the swipe
 * list that OnAwake made. Choosing an open door calls the container's ChamberClicked; other tiles
 * do nothing.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The cave from within: a door for each chamber.</summary>
public class ContainerWindow : BaseWindow<ContainerWindowAction>
{
    public SwipeListConfig ListConfig = null!;

    private SwipeListContentProvider<ContainerChamberViewModel, ContainerChamberViewData> _doors = null!;

    public void OnRoomSelected(SceneObject tile)
    {
        if (tile.Get<ContainerChamberViewModel>()?.Data is { IsUnlocked: true } door)
            _windowAction!.Container.ChamberClicked(door.ChamberId);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _doors = new(ListConfig) { UpdateDelegate = static (view, data, _) => view.Data = data, ResetDelegate = static (view, _) => view.Data = null };
    }

    protected override void Init()
    {
        base.Init();
        var (cave, manager) = (_windowAction!.Container, _serviceLocator.GetService<IContainerManager>());
        var open = cave.Owner.GetModules<IContainerChamberModule>()
            .Select(chamber => new ContainerChamberViewData(chamber.Data.Id, chamber.ActionRequired || chamber.NewContent, true)).ToList();
        // A template whose chamber is open already is left out, or it would get a second door.
        // Without templates only the open doors are listed.
        var closed = (manager.GetChamberTemplates(cave.Data.container_id) ?? []).Where(template => !open.Exists(door => door.ChamberId == template.Id))
            .Select(template => new ContainerChamberViewData(template.Id, false, false, manager.ChamberUnlockable(template), template.MinEvoLevel));
        _doors.UpdateData([.. open, .. closed]);
        ListConfig.UpdateDataProvider(_doors);
    }
}

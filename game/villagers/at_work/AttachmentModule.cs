/*
 * Moves pooled prefab instances into the hands of a figure and back to the pool.
 * InitAttachmentContollers has to supply the hands first; until then Attach finds no hand and
 * returns the instance at once. Each hand knows which assets it holds, and the detaching methods
 * ask it before they do anything. Things with clips of their own are also tied to the figure's
 * animation, for which SetAnimationRepository must have been called before they are attached.
 */
using Engine;
using Hollbek.Animations;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Puts tools and weapons into a villager's hands, and takes them away again.</summary>
public class AttachmentModule(IGameObjectPool gameObjectPool) : IGameEntityModule, IAttachmentModule, IDisposable
{
    private Dictionary<string, AttachmentController> _controllers = [];
    private AnimationRepository? _animationRepository;
    /// <summary>
    /// The asset that DetachLastAttachement puts away. It is cleared when that asset leaves a hand
    /// and doesn't fall back to the one taken up before it, so a second call in a row returns null.
    /// </summary>
    private string? _lastAssetId;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>What was taken up last, until something is put away.</summary>
    public SceneObject? Attachment { get; private set; }

    public void SetAnimationRepository(AnimationRepository animationRepository) => _animationRepository = animationRepository;

    public void InitAttachmentContollers(IEnumerable<IAttachmentController> controllers)
    {
        // Has to come before the hands are replaced, since Detach finds things only through the
        // current dictionary. Two hands with the same id would make ToDictionary throw.
        PutAllAway();
        _controllers = controllers.OfType<AttachmentController>().ToDictionary(controller => controller.AttachmentId);
    }

    /// <param name="target">None or empty: where the thing itself wants to be held.</param>
    public void Attach(string assetId, string? target)
    {
        Attachment = ServiceLocator.Get<PrefabRepository>().Contains(assetId) ? gameObjectPool.GetPrefabInstance(assetId) : null;
        if (Attachment is not { } instance)
            return;
        // Three cases send the instance back: it has no handle, the figure has no such hand, or
        // the hand already holds this asset.
        if (instance.GetBelow<AttachmentTarget>() is not { } handle
            || !_controllers.TryGetValue(string.IsNullOrEmpty(target) ? handle.TargetId : target, out var hand) || hand.IsObjectAttached(assetId))
        {
            // Or it would hang in the air.
            gameObjectPool.ReturnPrefabInstanceToPool(instance);
            return;
        }
        FollowFigure(instance, assetId, hand);
        hand.Attach(assetId, handle.Object);
        _lastAssetId = assetId;
    }

    /// <summary>
    /// For callers who don't know the hand: the first one found holding the asset gives it up, and
    /// null means that none does.
    /// </summary>
    public SceneObject? Detach(string assetId, bool disable) =>
        _controllers.Values.FirstOrDefault(hand => hand.IsObjectAttached(assetId)) is { } hand ? Detach(assetId, hand.AttachmentId, disable) : null;

    /// <param name="disable">False: it stays where it is, for the caller to move.</param>
    public SceneObject? Detach(string assetId, string targetId, bool disable)
    {
        if (!_controllers.TryGetValue(targetId, out var hand) || !hand.IsObjectAttached(assetId))
            return null;
        var held = hand.Detach(assetId);
        if (assetId == _lastAssetId)
            _lastAssetId = null;
        // The hand was given the object of the handle, which can lie below the top of the prefab
        // instance, so the root is what goes back to the pool.
        if (disable && held != null)
            gameObjectPool.ReturnPrefabInstanceToPool(held.Root);
        Attachment = null;
        return held;
    }

    public SceneObject? DetachLastAttachement() => _lastAssetId is { } assetId ? Detach(assetId, true) : null;

    public void AttachEquipmentByType(string equipmentType, string target)
    {
        // A villager without an inventory, or without such equipment, keeps its hands as they are.
        if (AssetOf(equipmentType) is { } asset)
            Attach(asset, target);
    }

    public void DetachEquipmentByType(string equipmentType, string target)
    {
        if (AssetOf(equipmentType) is { } asset)
            Detach(asset, target, true);
    }

    /// <summary>Empties all hands, whatever the clips have left there.</summary>
    public void PutAllAway()
    {
        foreach (var (target, hand) in _controllers)
        {
            // Detach takes assets out of the hand during the loop, so it runs over a copy.
            foreach (var assetId in hand.Held.ToArray())
                Detach(assetId, target, true);
        }
    }

    public void Dispose()
    {
        PutAllAway();
        GC.SuppressFinalize(this);
    }

    void IAttachmentModule.Detach(string assetId, string target, bool hide) => Detach(assetId, target, hide);

    private string? AssetOf(string equipmentType) => Owner.GetModule<EmployeeInventoryModule>()?.GetAssetForEquipmentType(equipmentType);

    /// <summary>A thing with clips of its own plays those that belong to the figure's.</summary>
    private void FollowFigure(SceneObject instance, string assetId, AttachmentController hand)
    {
        // If any of these is missing, the thing is still held but plays nothing in step with the
        // figure.
        if (instance.GetBelow<SlaveAutoAnimationController>() is not { } slave || hand.Object.GetAbove<AutoAnimationController>() is not { } master
            || instance.GetBelow<IAnimationPlayer>() is not { } player || _animationRepository == null)
            return;
        slave.Initialize(player, _animationRepository.GetAnimationResourceProvider(assetId), new SimpleAutoAnimationFilter());
        slave.SetMasterController(master);
        // A thing taken up in the middle of a clip joins the one already playing.
        if (master.CurrentPlaybackItem is { } playing)
            slave.Sync(playing);
    }
}

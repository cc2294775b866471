using Engine;

namespace Tuppets.View;

/// <summary>A place on a figure where it can hold something.</summary>
public interface IAttachmentController;

/// <summary>The module that puts things into the hands of a figure.</summary>
public interface IAttachmentModule
{
    void InitAttachmentContollers(IEnumerable<IAttachmentController> controllers);

    void Attach(string assetId, string target);

    void AttachEquipmentByType(string equipmentType, string target);

    void Detach(string assetId, string target, bool hide);

    void DetachEquipmentByType(string equipmentType, string target);

    /// <summary>Takes the last thing away again, if it still holds one.</summary>
    SceneObject? DetachLastAttachement();
}

using Engine;
using Tuppets.View;

namespace Hollbek.Animations;

/// <summary>A place on a figure, such as a hand, that carries things along.</summary>
[Late(LateRound.Held)]
public class AttachmentController : Component, IAttachmentController
{
    /// <summary>The name of the place.</summary>
    public string AttachmentId = "";

    private readonly Dictionary<string, SceneObject> _attachments = [];

    /// <summary>The names of what it carries.</summary>
    public IEnumerable<string> Held => _attachments.Keys;

    public bool IsObjectAttached(string name) => _attachments.ContainsKey(name);

    public void Attach(string name, SceneObject trx) => _attachments.TryAdd(name, trx);

    public SceneObject? Detach(string name)
    {
        _attachments.Remove(name, out var held);
        return held.Alive();
    }

    protected override void LateUpdate()
    {
        foreach (var attached in _attachments.Values)
        {
            if (attached.Alive() is { } held)
            {
                held.Position = Object.Position;
                held.Rotation = Object.Rotation;
            }
        }
    }
}

/*
 * Carries out the text events of animation clips for the entity that is shown. SetAnimationEvent
 * splits the text into keys and values, acts on the type, and then hands both to the entity's
 * IAnimatedModule. Entity has to be set beforehand, as CustomizePrefab does when a template is
 * bound.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>
/// Does what the marked moments of clips ask for: sounds, tools in hands, parts that come and go. Their texts look like
/// <c>type|sfx#filenames|step1,step2</c>.
/// </summary>
public class AnimationEventHandler : Component
{
    private ISoundManager? _soundManager;
    /// <summary>
    /// The frame of the last sound requested here, which allows one request per frame.
    /// </summary>
    private long _frameHeard;

    /// <summary>Whom the picture shows now.</summary>
    [NotCopied]
    public GameEntity? Entity { get; set; }

    private ISoundManager? Sounds => _soundManager ??= ServiceLocator.Get<ISoundManager>();

    public void SetAnimationEvent(string eventText)
    {
        // Without an entity the whole event is dropped, even a sound that would not need one.
        if (Entity is not { } entity)
            return;
        // The text must contain a type, as the indexer throws on a missing key. Keys are compared
        // exactly: assedId, assetType and assetid are three different ones.
        var data = Read(eventText);
        var type = data["type"];
        switch (type)
        {
            case "sfx":
                PlayOneOf(data["filenames"].Split(','));
                break;
            case "attach" or "detach":
                Hold(entity.GetModule<IAttachmentModule>(), data, type == "attach");
                break;
            case "visibility":
                Find(data["assedId"])?.SetActive(bool.Parse(data["visible"]));
                break;
            case "effect":
                PlayEffect(entity, data);
                break;
        }
        // Types that the switch doesn't know are passed on, too. It comes last, so a listener to
        // "attach" finds the tool already handed over.
        entity.GetModule<IAnimatedModule>()?.FireEvent(type, data);
    }

    private static Dictionary<string, string> Read(string eventText)
    {
        var data = new Dictionary<string, string>();
        foreach (var pair in eventText.Split('#'))
        {
            // Only pieces with exactly one bar count; others are skipped, and a repeated key keeps
            // its last value. "type|sfx#filenames|a,b" gives type = sfx and filenames = a,b.
            if (pair.Split('|') is [var key, var value])
                data[key] = value;
        }
        return data;
    }

    private static void Hold(IAttachmentModule? hands, Dictionary<string, string> data, bool attach)
    {
        if (hands == null)
            return;
        // A named asset goes before a kind of equipment; with neither key nothing happens.
        if (data.TryGetValue("assedId", out var asset))
        {
            if (attach)
                hands.Attach(asset, data["target"]);
            else
                hands.Detach(asset, data["target"], true);
        }
        else if (data.TryGetValue("assetType", out var equipment))
        {
            if (attach)
                hands.AttachEquipmentByType(equipment, data["target"]);
            else
                hands.DetachEquipmentByType(equipment, data["target"]);
        }
    }

    private void PlayOneOf(string[] names)
    {
        // Each request that is refused holds up all others for a frame, and a village is full of feet. In a long frame both may come down.
        if (_frameHeard == World.Time.FrameCount || Get<SoundSource>() is not { IsPlaying: false, IsInEarshot: true } source)
            return;
        // Marked only once a source is free and within earshot, so a call that was turned away
        // doesn't use up the frame.
        _frameHeard = World.Time.FrameCount;
        // Next excludes its upper bound: two names give 0 or 1. Split returns at least one piece,
        // so there is always an index to draw.
        Sounds?.PlaySound(names[World.Random.Next(names.Length)], source);
    }

    private void PlayEffect(GameEntity entity, Dictionary<string, string> data)
    {
        switch (data["effecttype"])
        {
            case "working":
                entity.GetModule<IWorkingEffect>()?.PlayCurrentAssignmentWorkingEffect();
                break;
            case "particles":
                foreach (var particles in Object.AllBelow<Particles>(true))
                {
                    if (particles.Name == data["assetid"])
                        particles.Play();
                }
                break;
        }
    }

    /// <summary>
    /// The object itself is tried before what lies below it.
    /// </summary>
    private SceneObject? Find(string name) => Object.Name == name ? Object : Object.FindBelow(name);
}

using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Ui;

/// <summary>What has nothing to do on a tap at least makes a sound and tells what it is. A module that handles the tap ends that for its entity.</summary>
public class TapAnswers : ViewModelBehavior
{
    public SpeechBubble Bubble = null!;

    /// <summary>Its own, so that it cuts off nobody else.</summary>
    public SoundSource? Source;

    /// <summary>The first that fits is heard, over the sound of every touch.</summary>
    public List<TapSound> Sounds = [];

    protected override void Init()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<UnansweredTapMessage>(message => Answer(message.GameEntity)));
        AddSubscribtionForCleanup(_bus.Subscribe<HideContextMenuMessage>(_ => Bubble.Hush()));
        AddSubscribtionForCleanup(_bus.Subscribe<MoveEntityStartedMessage>(_ => Bubble.Hush()));
        AddSubscribtionForCleanup(_bus.Subscribe<Villagers.EmployeeSelectedMessage>(_ => Bubble.Hush()));
    }

    private static string FirstText(params string[] keys) => Array.Find(keys, ServiceLocator.Get<ILocalization>().HasKey) is { } key ? Loca.Get(key) : "";

    private void Answer(GameEntity entity)
    {
        // Some modules refuse a tap with a popup: that is answer enough.
        if (entity.GetModule<ParkObjectDataProvider>()?.Template is not { } template || PopupManager.Instance?.HasOpenPopup() == true)
            return;
        string id = template.id;
        var plan = "construction_plan_" + template.construction_plan_id;
        Bubble.Say(entity, FirstText(plan + "_name", $"animal_{id}_name", $"pets_{id}_name"), FirstText(plan + "_info_text", "reward_description_" + id));
        if (Sounds.Find(sound => sound.Fits(id)) is { } fitting)
            ServiceLocator.Get<ISoundManager>()?.PlaySound(fitting.Sound, Source, true);
    }
}

/// <summary>What is heard when things of a kind are tapped.</summary>
public class TapSound
{
    /// <summary>Words of which the id of the thing's template has to contain one.</summary>
    public string For = "";

    public string Sound = "";

    public bool Fits(string id) => For.Split(' ').Any(word => id.Contains(word, StringComparison.Ordinal));
}

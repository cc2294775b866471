namespace Hollbek.Animations;

/// <summary>The words of the texts that clips send at marked moments.</summary>
public static class AnimationEventUtil
{
    public const string EVENT_SFX = "sfx";
    public const string EVENT_ATTACHMENT = "attach";
    public const string EVENT_DETACHMENT = "detach";

    /// <summary>A moment for which a job waits.</summary>
    public const string EVENT_STAGING = "staging";

    public const string EVENT_VISIBILITY = "visibility";
    public const string EVENT_EFFECT = "effect";

    public const string ATTRIBUTE_EVENT_TYPE = "type";

    /// <summary>What is attached, detached, shown or hidden.</summary>
    public const string ATTRIBUTE_ASSETID = "assedId";

    /// <summary>The particles of an effect.</summary>
    public const string ATTRIBUTE_ASSETID2 = "assetid";

    public const string ATTRIBUTE_TARGET = "target";

    /// <summary>The name of a staging moment.</summary>
    public const string ATTRIBUTE_IDENTIFIER = "identifier";

    public const string ATTRIBUTE_VISIBLE = "visible";
    public const string ATTRIBUTE_VOLUME = "volume";
    public const string ATTRIBUTE_FILENAMES = "filenames";
    public const string ATTRIBUTE_EFFECT_TYPE = "effecttype";
    public const string ATTRIBUTE_ASSETTYPE = "assetType";
}

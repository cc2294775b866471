using Engine;

namespace Tuppets.Tutorial;

/// <summary>What a tool tip is to show, and for whom.</summary>
public interface IToolTipConfig
{
    /// <summary>The template of its view in Prefabs/UI/ToolTips.</summary>
    string PrefabName { get; }

    BaseToolTipTrigger Trigger { get; }
}

/// <summary>A sentence, with a picture or without.</summary>
public sealed record ToolTipConfig(string Text, BaseToolTipTrigger Trigger, Sprite? Icon) : IToolTipConfig
{
    public string PrefabName => nameof(ToolTip);
}

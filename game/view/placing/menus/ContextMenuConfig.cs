namespace Tuppets.View;

public delegate void ContextMenuClosed();

public delegate void ContextMenuButtonClicked(ContextMenuButton button);

/// <summary>What a menu offers this time.</summary>
public interface IContextMenuConfig
{
    IEnumerable<ContextMenuButtonConfig> Buttons { get; }

    ContextMenuClosed? OnClosed { get; set; }
}

public class ContextMenuBaseConfig : IContextMenuConfig
{
    public IEnumerable<ContextMenuButtonConfig> Buttons { get; set; } = [];

    public ContextMenuClosed? OnClosed { get; set; }
}

/// <summary>One button of a menu.</summary>
public class ContextMenuButtonConfig
{
    /// <summary>Empty: no text.</summary>
    public string Label = "";

    /// <summary>Empty: no picture.</summary>
    public string? Icon;

    public ContextMenuButtonClicked? ClickDelegate;

    public bool Enabled = true;

    public bool CloseOnClick = true;
}

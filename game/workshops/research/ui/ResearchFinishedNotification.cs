/*
 * Shows a found idea as a notification. ProcessData copies the texts into the labels and turns the
 * idea's id into a sprite; LateInit adds the sparks and the sound.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Workshops;

public class ResearchFinishedNotificationData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    /// <summary>The id of the idea.</summary>
    public string Icon { get; set; } = "";

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }
}

/// <summary>Tells what the tribe has found out.</summary>
public class ResearchFinishedNotification : AbstractNotification<ResearchFinishedNotificationData>
{
    private const string IdeaSound = "main_task";

    public Label Title = null!, Content = null!;
    public Picture Icon = null!;
    public SparkBurst Effect = null!;

    /// <summary>
    /// A missing title or content becomes an empty text. Icon holds an idea's id, not a path:
    /// VOResearch.GetIcon puts "research/" in front of it.
    /// </summary>
    protected override void ProcessData(ResearchFinishedNotificationData data) =>
        (Title.Text, Content.Text, Icon.Sprite) = (data.Title ?? "", data.Content ?? "", VOResearch.GetIcon(data.Icon));

    protected override void LateInit()
    {
        Effect.Play();
        _serviceLocator.GetService<ISoundManager>().PlaySound(IdeaSound);
    }
}

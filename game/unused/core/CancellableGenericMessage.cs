/*
 * Carries content together with the callback that calls the announced thing off; the sender
 * supplies it, and null is refused on construction.
 */
namespace Tuppets.Core;

/// <summary>Announces something that a receiver can call off.</summary>
public class CancellableGenericMessage<TContent> : MessageBase
{
    public CancellableGenericMessage(object sender, TContent content, Action cancelAction) : base(sender)
    {
        ArgumentNullException.ThrowIfNull(cancelAction);
        Content = content;
        Cancel = cancelAction;
    }

    public TContent Content { get; set; }

    public Action Cancel { get; }
}

/*
 * Carries one value of a chosen type from a sender; the content can be replaced later.
 */
namespace Tuppets.Core;

public class GenericMessage<TContent>(object sender, TContent content) : MessageBase(sender)
{
    public TContent Content { get; set; } = content;
}

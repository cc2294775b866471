/*
 * Anything the bus can carry; the sender may be null.
 */
namespace Tuppets.Core;

public interface IMessage
{
    object? Sender { get; }
}

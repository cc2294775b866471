/*
 * Holds the error text of a batch reply; ToString never returns null.
 */
namespace Tuppets.App;

public class BatchException
{
    public string? message;

    public override string ToString() => message ?? "";
}

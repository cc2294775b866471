/*
 * Wraps the record of one park as a response.
 */
namespace Tuppets.Park;

public class GetCompleteParkOfUserResponse
{
    public VOPark park { get; set; }
}

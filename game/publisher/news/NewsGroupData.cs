/*
 * Holds a titled, dated set of news entities that is itself an entity, so a group can stand
 * wherever a page can, even inside another group.
 */
namespace Tuppets.Publisher;

public interface INewsGroupData : INewsEntity
{
    List<INewsEntity> NewsEntities { get; }
}

public class NewsGroupData : INewsGroupData
{
    public required object Id { get; init; }

    public string Title { get; init; } = "";

    public int CategoryId { get; init; }

    public DateTime StartTime { get; init; }

    public DateTime EndTime { get; init; }

    public List<INewsEntity> NewsEntities { get; init; } = [];

    public bool AlreadyFetched { get; set; }
}

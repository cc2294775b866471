namespace Tuppets.Progress;

/// <summary>One kind of gifts.</summary>
public interface IGiftsProvider
{
    IEnumerable<IGift> GetGifts();

    /// <summary>Whether any of the ids is one of its gifts.</summary>
    bool HasGifts(IReadOnlyList<string> ids);

    /// <returns>What was granted; none for no ids.</returns>
    IEnumerable<IGift>? GrantGifts(IReadOnlyList<string> ids);
}

public class DailyGiftsProvider(List<VOGift> gifts, IRewardManager rewards) : IGiftsProvider
{
    public const string Type = "daily";

    public IEnumerable<IGift> GetGifts() => gifts;

    public bool HasGifts(IReadOnlyList<string> ids) => gifts.Exists(gift => ids.Contains(gift.Id));

    // A day has one gift.
    public IEnumerable<IGift>? GrantGifts(IReadOnlyList<string> ids)
    {
        if (ids.Count == 0)
            return null;
        if (gifts.Find(gift => gift.Id == ids[0]) is not { } today)
            return [];
        rewards.GrantRewards(today.Rewards);
        return [today];
    }
}

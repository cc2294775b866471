/*
 * Asks the server for the gifts, grouped by kind. GetGiftsProviders only sends the call and
 * returns nothing; the lists arrive through GiftsProviders, so a caller subscribes to its
 * OnComplete before sending.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Progress;

public interface IGiftsService
{
    /// <summary>The gifts by their kinds.</summary>
    DunmarJsonCall<Dictionary<string, List<VOGift>>> GiftsProviders { get; }

    void GetGiftsProviders();
}

public class GiftsService : BaseService, IGiftsService
{
    public GiftsService(IRemoteServices remoteServices) : base(remoteServices, "gifts")
    {
        GiftsProviders = new DunmarJsonCall<Dictionary<string, List<VOGift>>>(this, "getGiftsProviders");
    }

    public DunmarJsonCall<Dictionary<string, List<VOGift>>> GiftsProviders { get; }

    public virtual void GetGiftsProviders() => Send(GiftsProviders);
}

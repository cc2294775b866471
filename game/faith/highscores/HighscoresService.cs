/*
 * Sends the request for the highscore lists; the answer comes through OnComplete of the one shared
 * call object, not as a return value.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Faith;

public class HighscoresService : BaseService
{
    public readonly DunmarJsonCall<GetHighscoresResponse> GetHighscoresCall;

    public HighscoresService(IRemoteServices remoteServices)
        : base(remoteServices, "Highscores")
    {
        GetHighscoresCall = new DunmarJsonCall<GetHighscoresResponse>(this, "getUserHighscores");
    }

    public void GetHighscores() => Send(GetHighscoresCall);
}

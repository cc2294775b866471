using Engine;

namespace Tuppets.Desktop;

/// <summary>Ends a run that only wants to see something: saves the window once everything has settled.</summary>
internal sealed class PictureTaker(Window window, string file)
{
    private const float LongestRun = 60;
    private const float Settling = 1.5f;

    private float _calm;
    private float _total;
    private bool _isSaved;

    /// <summary>The picture shows something else than what was waited for.</summary>
    public bool HasGivenUp { get; private set; }

    /// <summary>Told after each frame whether the game shows what it was started for.</summary>
    public void Step(float seconds, bool isThere)
    {
        _total += seconds;
        _calm = isThere ? _calm + seconds : 0;
        if (_isSaved)
        {
            window.Close();
        }
        else if (_calm >= Settling || _total >= LongestRun)
        {
            window.CompileShaders();
            window.SavePicture(file);
            (_isSaved, HasGivenUp) = (true, !isThere);
        }
    }
}

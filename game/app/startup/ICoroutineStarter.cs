using System.Collections;

namespace Tuppets.App;

/// <summary>Runs the routines of everything that is no scene component.</summary>
public interface ICoroutineStarter
{
    void StartCoroutine(IEnumerator routine);

    void StopCoroutine(IEnumerator routine);
}

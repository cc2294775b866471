/*
 * Loads one resource from a bundle, the text cache or the web and gives it to its type handler.
 * Load is the coroutine that drives it: LoadBundle or LoadFile hands back data through a callback,
 * null data leads to another try, and Handle then runs the type handler step by step. When the
 * tries run out or the handler throws, GiveUp reports it. Either way the resource finally leaves
 * the loader's _loading list.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Tuppets.Core;

namespace Tuppets.App;

public partial class WWWResourceLoader
{
    /// <summary>A resource that waits or is on its way.</summary>
    private sealed class LoadingResource
    {
        /// <summary>
        /// Retries follow the first try, so a resource is requested up to ten times.
        /// </summary>
        private const int Retries = 9;
        private const int DaysInCache = 50;

        private readonly WWWResourceLoader _loader;
        private readonly ResourceDefinition _resourceDefinition;
        private readonly string _url;
        private readonly int _version;
        private int _retryCount = Retries;
        private Func<float>? _progress;

        public LoadingResource(WWWResourceLoader loader, ResourceDefinition definition)
        {
            _loader = loader;
            _resourceDefinition = definition;
            // Raising either number changes the version that bundles are requested with; without a
            // StartUp component its part counts as 0.
            _version = (StartUp.Component?.AssetBundlesVersion ?? 0) + ResourceVersion;
            // With animation version 7, "{0}/cat" becomes "Android/7/cat". Locations of other
            // resources are used unchanged.
            var path = definition.isAssetBundle ? definition.location.Replace("{0}", "Android/" + StartUp.Component?.AnimationVersion) : definition.location;
            _url = CdnUrl + "/" + path;
        }

        public string Name => _resourceDefinition.name;

        /// <summary>
        /// In percent: 0.25 gives 25. It is 0 until a request exists, and stays so for a text from
        /// the cache.
        /// </summary>
        public float Progress => (_progress?.Invoke() ?? 0) * 100;

        private World World => _loader.World;

        private bool IsText => _resourceDefinition.typeHandler?.AssetType == typeof(TextAsset);

        public IEnumerator Load()
        {
            for (; ; _retryCount--)
            {
                object? data = null;
                // Iterators can't have out parameters, so the callback carries the result; data
                // stays null when the try failed.
                foreach (var step in _resourceDefinition.isAssetBundle ? LoadBundle(found => data = found) : LoadFile(found => data = found))
                    yield return step;
                if (data != null)
                {
                    // Waits for the handler, so the resource stays in _loading until it is done. A
                    // fault in the handler is not retried, because the loop ends here in any case.
                    yield return Handle(data);
                    break;
                }
                Logger.Log("url not found: " + _url);
                _resourceDefinition.state = ResourceState.Unloaded;
                if (_retryCount < 1)
                {
                    GiveUp();
                    break;
                }
            }
            _loader._loading.Remove(this);
        }

        private IEnumerable<object> LoadBundle(Action<BundleSource?> take)
        {
            var request = World.System<Bundles>().Load(_url, _version, _loader.Timeout);
            _progress = () => request.Progress;
            yield return request;
            take(request.Bundle);
        }

        private IEnumerable<object> LoadFile(Action<object?> take)
        {
            // Only texts are looked up in the cache; a hit needs no request.
            if (IsText && _loader._cache.TryGetCachedEntity(_url, out var text))
            {
                take(text);
                yield break;
            }
            var request = World.System<Web>().Get(_url, timeout: _loader.Timeout);
            _progress = () => request.Progress;
            yield return request;
            // Leaves without calling take, which Load counts as a failed try.
            if (request.IsNetworkError || request.IsHttpError)
                yield break;
            take(request.Bytes);
        }

        // A fault in one resource must not keep those behind it from loading.
        private IEnumerator Handle(object data)
        {
            _resourceDefinition.state = ResourceState.Loaded;
            var steps = _resourceDefinition.typeHandler!.Handle(_resourceDefinition, data);
            // Stepped by hand because C# allows no yield return inside a try with a catch: only
            // MoveNext is guarded, and the step is yielded outside.
            while (true)
            {
                try
                {
                    if (!steps.MoveNext())
                        break;
                }
                catch (Exception fault)
                {
                    World.Log.Exception(fault);
                    // A kept text that the handler can't read would fail again at each load; once
                    // removed, it is downloaded anew next time.
                    _loader._cache.RemoveFromCache(_url);
                    _resourceDefinition.state = ResourceState.Unloaded;
                    GiveUp();
                    yield break;
                }
                yield return steps.Current;
            }
            // Only texts survive being kept as text, and only one that could be read is worth it.
            if (IsText && data is byte[] downloaded)
                _loader._cache.AddToCache(_url, downloaded, World.Time.DeviceUtc.ToLocalTime().AddDays(DaysInCache).ToString(CultureInfo.InvariantCulture), false);
            // What was in the bundle has been taken out, so it can be loaded again.
            if (_resourceDefinition.isAssetBundle)
                _resourceDefinition.state = ResourceState.Unloaded;
        }

        /// <summary>
        /// Each failure is logged, but only a resource marked preload ends the game; the others are
        /// simply missing.
        /// </summary>
        private void GiveUp()
        {
            ServiceLocator.Get<ErrorLogger>().LogAssetLoadingError(Name);
            if (!_resourceDefinition.preload)
                return;
            // The start waits for it for ever, so the player has to hear of it.
            var error = new WebError { message = "failed to load asset: " + Name };
            ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationTimeout, error));
        }
    }
}

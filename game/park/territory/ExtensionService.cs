/*
 * Offers the getExtensions call of the remote "extension" service, with which ExtensionManager
 * fetches its records during initialization.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

public class ExtensionService : BaseService
{
    public ExtensionService(IRemoteServices remoteServices)
        : base(remoteServices, "extension") => getExtensions = new DunmarJsonCall<List<VOParkExtension>>(this, "getExtensions");

    public DunmarJsonCall<List<VOParkExtension>> getExtensions { get; }
}

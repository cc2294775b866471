using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>The place for the server's calls about guides; it has none so far.</summary>
public class TutorialService(IRemoteServices remoteServices) : BaseService(remoteServices, "tutorial");

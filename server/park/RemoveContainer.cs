namespace Tuppets.Server.Park;

public sealed class RemoveContainer() : RemoveObject("containers");

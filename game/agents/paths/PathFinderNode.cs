namespace Tuppets.Agents;

/// <summary>One step of a path. The start is its own parent.</summary>
public readonly record struct PathFinderNode(int F, int G, int H, int X, int Y, int PX, int PY);

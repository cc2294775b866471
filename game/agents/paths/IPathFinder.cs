using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

public delegate void PathFinderDebugHandler(int fromX, int fromY, int x, int y, PathFinderNodeType type, int totalCost, int cost);

public interface IPathFinder
{
    /// <summary>Shows the search at work, as far as the two debug settings ask for it.</summary>
    event PathFinderDebugHandler? PathFinderDebug;

    bool Stopped { get; }

    HeuristicFormula Formula { get; set; }

    bool Diagonals { get; set; }

    bool HeavyDiagonals { get; set; }

    int HeuristicEstimate { get; set; }

    bool PunishChangeDirection { get; set; }

    bool TieBreaker { get; set; }

    /// <summary>A search gives up after so many cells.</summary>
    int SearchLimit { get; set; }

    double CompletedTime { get; set; }

    bool DebugProgress { get; set; }

    bool DebugFoundPath { get; set; }

    void FindPathStop();

    /// <summary>From the end back to the start, or none. The next search fills the same list again.</summary>
    List<PathFinderNode>? FindPath(Cell start, Cell end, PathNetwork.PathGroups pathGroup);
}

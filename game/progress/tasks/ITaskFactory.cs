namespace Tuppets.Progress;

/// <summary>Makes a task of one type. It neither measures nor starts it.</summary>
public delegate ITask CreateTaskHandler(Dictionary<string, string> taskParams, float startCount, bool active);

/// <summary>A type of task that follows one count of the player's record.</summary>
public interface ITaskStat
{
    string StatField { get; }

    string TaskType { get; }
}

/// <summary>Makes tasks by the names of their types. Features register the types that they measure when they are built.</summary>
public interface ITaskFactory
{
    void AddTaskCreationHandler(string task, CreateTaskHandler handler);

    /// <summary>The first count of a type stays.</summary>
    void AddTaskStat(ITaskStat stat);

    ITask CreateTask(string taskType, Dictionary<string, string> taskParams, float startCount, bool active);

    /// <summary>Something to show for a task that was finished long ago.</summary>
    ITask CreateFinishedTask(string taskType, Dictionary<string, string> taskParams);
}

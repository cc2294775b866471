/*
 * Asks the server for the story: the constructor builds one JSON call, and GetStoryTasks sends it,
 * with a reply whose list of templates may be null.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Progress;

public class StoryTaskService : BaseService
{
    public StoryTaskService(IRemoteServices remoteServices) : base(remoteServices, "storyTasks")
    {
        getStoryTasks = new DunmarJsonCall<GetStoryTasksResponse>(this, "getStoryTasks");
    }

    public DunmarJsonCall<GetStoryTasksResponse> getStoryTasks { get; }

    public virtual void GetStoryTasks() => Send(getStoryTasks);
}

public class GetStoryTasksResponse
{
    public List<VOStoryTask>? Templates { get; set; }
}

/*
 * Shows one finished request as a row of the DebugPanel above it, and on a click has that panel
 * show the details of the id it was last set up with.
 */
using Engine;

namespace Tuppets.Developer;

public class DebugPanelEntry : Component
{
    public Label RequestLabel = null!;
    public Label TimeLabel = null!;

    private int id;

    private DebugPanel Panel => GetAbove<DebugPanel>()!;

    public void Setup(int id)
    {
        // The id must be in DoneRequests, or the lookup throws.
        var request = Panel.DoneRequests[this.id = id];
        (RequestLabel.Text, TimeLabel.Text) = ($"{id}: {request.Request}", request.Times);
    }

    public void Reset() => (id, RequestLabel.Text, TimeLabel.Text) = (0, "", "");

    public void OnClick() => Panel.ShowDetails(id);
}

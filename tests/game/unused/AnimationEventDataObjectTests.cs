/*
 * Checks that event fields are written in the order they were added, each as name|value#, that no
 * fields give an empty string, and that a repeated name is refused.
 */
namespace Hollbek.Animations.Tests;

public class AnimationEventDataObjectTests
{
    [Fact]
    public void Moments_of_clips_are_written_as_they_are_read()
    {
        var moment = new AnimationEventDataObject();
        Assert.Equal("", moment.GetStringValue());
        moment.AddEventDataField("type", "sfx");
        moment.AddEventDataField("filenames", "hit1,hit2");
        Assert.Equal("type|sfx#filenames|hit1,hit2#", moment.GetStringValue());
        Assert.Throws<ArgumentException>(() => moment.AddEventDataField("type", "attach"));
    }
}

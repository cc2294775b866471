/*
 * Passes as soon as the test project builds and its tests are found.
 */
namespace Engine.Tests;

public class SkeletonTests
{
    [Fact]
    public void Runs() => Assert.True(true);
}

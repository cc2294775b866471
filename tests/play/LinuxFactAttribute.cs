namespace Tuppets.Tests.Play;

/// <summary>A test that needs a screen which it can make or take away.</summary>
public sealed class LinuxFactAttribute : FactAttribute
{
    public LinuxFactAttribute() => Skip = OperatingSystem.IsLinux() ? null : "Only X11 has screens that a program can make and take away.";
}

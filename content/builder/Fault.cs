namespace Tuppets.Content.Builder;

/// <summary>Something wrong in the content, in the form in which the build reports it with file and line.</summary>
public sealed record Fault(string File, int Line, int Column, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}({Line},{Math.Max(1, Column)}): error CONTENT: {Text}" : $"{File} : error CONTENT: {Text}";
}

/// <summary>Stops a bake or a layout with a message for whoever wrote the file.</summary>
public sealed class FaultException(Fault fault) : Exception(fault.Text)
{
    public Fault Fault => fault;
}

using System.Xml;

namespace Engine;

/// <summary>Something wrong in a template, with the place where it stands.</summary>
public sealed record TemplateFault(string File, int Line, int Column, string Text)
{
    internal static TemplateFault At(string file, object? node, string text) =>
        node is IXmlLineInfo info && info.HasLineInfo() ? new(file, info.LineNumber, info.LinePosition, text) : new(file, 1, 1, text);

    public override string ToString() => $"{File}({Line},{Column}): {Text}";
}

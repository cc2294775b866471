using System.IO;

namespace Engine;

/// <summary>Takes in an answer from outside. One that doesn't end would fill the memory.</summary>
public sealed class AnswerBuffer : MemoryStream
{
    /// <summary>Many times the largest bundle.</summary>
    private const int Longest = 64 << 20;

    public override void Write(byte[] buffer, int offset, int count)
    {
        if (Length + count > Longest)
            throw new InvalidDataException("The answer is too long.");
        base.Write(buffer, offset, count);
    }
}

using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The few calls of OpenGL that the graphics library doesn't offer. It has found them all for its window, on whatever system.</summary>
public static unsafe class Gl
{
    private const int Texture2D = 0x0DE1;
    private const int DepthComponent = 0x1902;
    private const int DepthComponent16 = 0x81A5;
    private const int UnsignedShort = 0x1403;

    private static readonly nint Library = NativeLibrary.Load(Raylib.NativeLibName, typeof(Raylib).Assembly, null);
    private static readonly nint* FlushCall = Find("glFlush");
    private static readonly nint* FinishCall = Find("glFinish");
    private static readonly nint* TexParameterCall = Find("glTexParameteri");
    private static readonly nint* TexImageCall = Find("glTexImage2D");
    private static readonly nint* CopyTexCall = Find("glCopyTexSubImage2D");
    private static readonly nint* DrawBufferCall = Find("glDrawBuffer");
    private static readonly nint* ReadBufferCall = Find("glReadBuffer");
    private static readonly nint* GetStringCall = Find("glGetString");

    /// <summary>Whether the processor does the drawing.</summary>
    internal static bool IsSoftware => Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)*GetStringCall)(0x1F01))?.Contains("llvmpipe", StringComparison.Ordinal) == true;

    /// <summary>Waits until everything is drawn; only then does a clock tell what it cost.</summary>
    public static void Finish() => ((delegate* unmanaged<void>)*FinishCall)();

    /// <summary>Has the drawing of all that was asked for so far begin.</summary>
    internal static void Flush() => ((delegate* unmanaged<void>)*FlushCall)();

    /// <summary>Sets a parameter of the bound texture.</summary>
    internal static void SetTextureParameter(int name, int value) => ((delegate* unmanaged<int, int, int, void>)*TexParameterCall)(Texture2D, name, value);

    /// <summary>Says of the bound frame that it holds depths only; older drivers refuse to draw into one whose colours are missing.</summary>
    internal static void DropColours()
    {
        ((delegate* unmanaged<int, void>)*DrawBufferCall)(0);
        ((delegate* unmanaged<int, void>)*ReadBufferCall)(0);
    }

    /// <summary>Makes the bound texture one of 16-bit depths.</summary>
    internal static void MakeShortDepths(int width, int height) =>
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)*TexImageCall)(Texture2D, 0, DepthComponent16, width, height, 0, DepthComponent, UnsignedShort, null);

    /// <summary>Copies a piece of the bound frame into the bound texture.</summary>
    internal static void CopyIntoTexture(int x, int y, int fromX, int fromY, int width, int height) =>
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, void>)*CopyTexCall)(Texture2D, 0, x, y, fromX, fromY, width, height);

    // The variable in which the library keeps the call's address: each new window fills it anew.
    private static nint* Find(string call) => (nint*)NativeLibrary.GetExport(Library, "glad_" + call);
}

using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>One picture file of the atlas, its colours already multiplied by their alpha. Its size is known at once; it reaches the card when it is first drawn.</summary>
internal sealed class AtlasPage : Texture
{
    private readonly AssetFile _file;
    private Texture2D _onCard;

    private AtlasPage(AssetFile file, int width, int height)
        : base(width, height, []) => _file = file;

    public override uint OnCard
    {
        get
        {
            if (_onCard.Id == 0 && Raylib.IsWindowReady())
                Upload();
            return _onCard.Id;
        }
    }

    public static AtlasPage Of(AssetFile file)
    {
        // Width and height stand at a fixed place at the beginning of every PNG file.
        var head = file.Bytes.AsSpan(16, 8);
        return new AtlasPage(file, BinaryPrimitives.ReadInt32BigEndian(head), BinaryPrimitives.ReadInt32BigEndian(head[4..]));
    }

    public override void Release()
    {
        if (_onCard.Id != 0 && Raylib.IsWindowReady())
            Raylib.UnloadTexture(_onCard);
        _onCard = default;
    }

    private void Upload()
    {
        var image = Raylib.LoadImageFromMemory(".png", _file.Bytes);
        Raylib.ImageFlipVertical(ref image);
        _onCard = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        // Without the smaller copies first, the card would not use them.
        Raylib.GenTextureMipmaps(ref _onCard);
        Raylib.SetTextureFilter(_onCard, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(_onCard, TextureWrap.Clamp);
    }
}

internal sealed class AtlasPageReader : IAssetReader<AtlasPage>
{
    public IReadOnlyList<string> Endings { get; } = [".png"];

    public AtlasPage Read(AssetFile file, World world) => AtlasPage.Of(file);
}

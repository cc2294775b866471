/*
 * Applies the curve value of BaseAnimator to a colour, a number or a picture offset of a material.
 * MaterialAnimator settles which material that is and whether it must release it; the subclasses
 * only write to it in Sample.
 */
using System.Numerics;
using Engine;

namespace Tuppets.App;

/// <summary>Changes one value of a material. Without a material of its own it takes that of what it stands on, for itself alone.</summary>
public abstract class MaterialAnimator : BaseAnimator
{
    public Material? TheMaterial;

    /// <summary>Whether others may show the same material.</summary>
    [NotCopied]
    public bool UsesSharedMaterial = true;

    protected override void Awake()
    {
        // An assigned material is used directly, so its changes show wherever else it is used, and
        // it isn't released here.
        if (TheMaterial == null)
        {
            TheMaterial = TakeOwnMaterial();
            UsesSharedMaterial = false;
        }
        // Has to come last: the base method already calls Sample, which needs TheMaterial.
        base.Awake();
    }

    protected override void OnDestroyed()
    {
        if (!UsesSharedMaterial)
            TheMaterial?.Release();
    }

    private Material TakeOwnMaterial()
    {
        // The copy is put back on the mesh, so that the mesh shows the changes and other users of
        // the old material don't.
        if (Get<MeshView>() is { } mesh)
            return mesh.Material = mesh.Material?.Copy() ?? new Material();
        // Only the material of the model's first part is animated.
        if (Get<ModelView>() is { Model.Parts: [var part, ..] } model)
            return model.MaterialOf(part.Material);
        throw new InvalidOperationException("You have no material assigned to material animator but there is also no renderer component on the gameObject!");
    }
}

public class MaterialColorAnimator : MaterialAnimator
{
    public Color StartValue;
    public Color EndValue;

    /// <summary>
    /// A curve may overshoot, so the share is held between 0 and 1 before mixing.
    /// </summary>
    protected override void Sample(float sample) => TheMaterial!.SetColor(Value, Color.Mix(StartValue, EndValue, Math.Clamp(sample, 0, 1)));
}

public class MaterialFloatAnimator : MaterialAnimator
{
    public float StartValue;
    public float EndValue;

    /// <summary>
    /// Not clamped: from 2 to 4, a sample of 1.5 gives 5.
    /// </summary>
    protected override void Sample(float sample) => TheMaterial!.SetFloat(Value, StartValue + ((EndValue - StartValue) * sample));
}

/// <summary>Lets the picture on a surface flow.</summary>
public class MaterialTextureOffset : MaterialAnimator
{
    public Vector2 Speed;

    protected override void Sample(float sample)
    {
        // A named value gets the offset as X and Y of a vector; without a name the material's own
        // picture offset moves.
        if (Value.Length > 0)
            TheMaterial!.SetVector(Value, new Vector4(Speed * sample, 0, 0));
        else
            TheMaterial!.PictureOffset = Speed * sample;
    }
}

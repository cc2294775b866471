/*
 * Supplies the body measures of a villager and builds the matching rest-pose rig. Female and Phase
 * choose one of eight columns through Pick; head, arm and load places are then worked out from the
 * chosen numbers whenever they are read. MakeRig turns the places into bones, so a changed number
 * moves the joints and whatever else is measured from them. Phase has to be 1 to 4, because the
 * tables and the name lists are indexed with it directly.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>The proportions that make a figure read as child, teenager, adult or elder. Heights are measured from the ground.</summary>
public sealed record Stature(bool Female, int Phase)
{
    //                                boy, lad, man, grandpa, girl, lass, woman, grandma
    public float Ankle => Pick(.065f, .085f, .095f, .085f, .065f, .08f, .085f, .08f);
    /// <summary>
    /// In every column the joints rise in the order ankle, knee, hip, spine, chest, shoulder, neck.
    /// Keep that order when tuning, or a bone ends up on the wrong side of its parent.
    /// </summary>
    public float Knee => Pick(.17f, .32f, .31f, .24f, .17f, .32f, .33f, .22f);
    public float Hip => Pick(.3f, .57f, .54f, .42f, .3f, .57f, .58f, .39f);
    public float HipX => Pick(.085f, .085f, .125f, .11f, .08f, .085f, .11f, .1f);
    public float Spine => Pick(.37f, .67f, .66f, .52f, .37f, .67f, .69f, .48f);
    public float Chest => Pick(.49f, .83f, .9f, .71f, .48f, .82f, .88f, .65f);
    public float Neck => Pick(.6f, 1.02f, 1.14f, .85f, .585f, .985f, 1.07f, .77f);
    public float ShoulderX => Pick(.15f, .175f, .275f, .205f, .14f, .155f, .195f, .18f);
    public float Shoulder => Pick(.565f, .96f, 1.07f, .83f, .55f, .93f, 1.01f, .755f);
    /// <summary>
    /// Upper and Fore are lengths along the leaning arm, not heights above the ground.
    /// </summary>
    public float Upper => Pick(.125f, .215f, .235f, .2f, .12f, .2f, .215f, .18f);
    public float Fore => Pick(.12f, .21f, .225f, .2f, .115f, .195f, .205f, .18f);
    public float Arm => Pick(.05f, .047f, .078f, .05f, .046f, .043f, .056f, .048f);
    public float Leg => Pick(.07f, .062f, .092f, .064f, .066f, .06f, .082f, .062f);
    public float Hand => Pick(.058f, .07f, .098f, .08f, .055f, .06f, .072f, .068f);
    public float Foot => Pick(.8f, 1.05f, 1.15f, 1.05f, .76f, .92f, .98f, .95f);
    public float Belly => Pick(.03f, 0, .01f, .055f, .025f, 0, 0, .05f);
    public float ChestX => Pick(.155f, .165f, .285f, .205f, .145f, .15f, .195f, .195f);
    public float ChestZ => Pick(.135f, .125f, .205f, .165f, .13f, .12f, .165f, .17f);
    public float WaistX => Pick(.165f, .145f, .215f, .215f, .155f, .125f, .155f, .215f);
    public float HipsX => Pick(.165f, .155f, .225f, .205f, .17f, .165f, .235f, .235f);
    public float EyeSize => Pick(1.12f, 1, .95f, .88f, 1.2f, 1.12f, 1.12f, .92f);
    public float NoseSize => Pick(.72f, .95f, 1.2f, 1.5f, .6f, .68f, .75f, 1.2f);
    public float Jaw => Pick(.9f, .95f, 1.1f, 1, .85f, .84f, .86f, .9f);
    /// <summary>
    /// Only elders stoop. The shift forward grows up the body: for grandpa .065 at the chest, .091
    /// at the shoulders, .13 at the head bone and about .163 at the head's centre.
    /// </summary>
    public float Stoop => Pick(0, 0, 0, .13f, 0, 0, 0, .12f);
    /// <summary>
    /// Radii in X, Y and Z, by which H multiplies its arguments.
    /// </summary>
    public Vector3 Head => new(Pick(.322f, .322f, .356f, .339f, .322f, .322f, .339f, .328f),
        Pick(.311f, .339f, .373f, .356f, .305f, .322f, .345f, .328f),
        Pick(.305f, .316f, .339f, .328f, .305f, .311f, .322f, .316f));

    public string Name => $"{(Female ? "female" : "male")}LifePhase{Phase}";

    /// <summary>
    /// The centre lies .88 of a radius above the neck, so the head bone sits slightly inside the
    /// head and no gap opens when it turns. For a man this is 1.14 + .88 * .373, about 1.47.
    /// </summary>
    public Vector3 HeadCentre => new(0, Neck + Head.Y * 0.88f, Stoop * 1.25f);
    /// <summary>A place on or around the head, measured in head radii.</summary>
    public Vector3 H(float x, float y, float z) => HeadCentre + new Vector3(x, y, z) * Head;

    /// <summary>The beginning of the names of this figure's voice.</summary>
    public string Who => (Female ? new[] { "girl", "lass", "woman", "grandma" } : ["boy", "lad", "man", "grandpa"])[Phase - 1];

    /// <summary>The folder in which the game looks for this figure's clips.</summary>
    public string ClipSet => (Female ? new[] { "girl", "teen_female", "female", "old_female" } : ["boy", "teen_male", "male", "old_male"])[Phase - 1];

    /// <summary>Where a load is held, measured from the chest bone.</summary>
    public Vector3 LoadPlace => new(0, -.02f, ChestZ + Fore * .85f);

    /// <summary>
    /// Radians away from straight down, about 36 degrees outwards. ArmWay has length one because it
    /// is built from the sine and cosine of the same angle, so Upper and Fore keep their true
    /// lengths along it.
    /// </summary>
    private const float ArmLean = 0.62f;
    public Vector3 ArmWay => new(MathF.Sin(ArmLean), -MathF.Cos(ArmLean), 0);
    public Vector3 ElbowPlace => ShoulderPlace + ArmWay * Upper;
    public Vector3 WristPlace => ElbowPlace + ArmWay * Fore;
    public Vector3 ShoulderPlace => new(ShoulderX, Shoulder, Stoop * 0.7f);
    public float EyeY => 0.02f;
    /// <summary>
    /// The elders' open lids are more than twice as tall, .22 against .10, and so cover more of the
    /// eye.
    /// </summary>
    public Vector3 LidsOpen => Phase == 4 ? new(.92f, .22f, .56f) : new(.90f, .10f, .36f);
    public static readonly Vector3 MouthShut = new(.96f, .72f, 1);

    /// <summary>
    /// Parents come before their children and bones before their sizes, because Rig looks names up
    /// at once and throws on an unknown one. Bones uses a parent that exists under its plain name
    /// for both sides, as with chest; otherwise it adds the side, so forearm_l hangs on arm_l. Each
    /// call returns a new rig.
    /// </summary>
    public Rig MakeRig()
    {
        var eye = H(0, EyeY, .86f);
        return new Rig()
            .Bone("root", null, Vector3.Zero)
            .Bone("hips", "root", new(0, Hip + .02f, 0))
            .Bone("spine", "hips", new(0, Spine, 0))
            .Bone("chest", "spine", new(0, Chest, Stoop * .5f))
            .Bone("head", "chest", new(0, Neck, Stoop))
            .Bones("brow", "head", H(.36f, .42f, .86f))
            .Bone("lids", "head", eye + new Vector3(0, .27f * Head.Y * EyeSize, 0))
            .Bone("mouth", "head", H(0, -.50f, .86f))
            .Bones("arm", "chest", ShoulderPlace)
            .Bones("forearm", "arm", ElbowPlace)
            .Bones("hand", "forearm", WristPlace)
            .Bones("leg", "hips", new(HipX, Hip, 0))
            .Bones("shin", "leg", new(HipX, Knee, .012f))
            .Bones("foot", "shin", new(HipX, Ankle, 0))
            .Sized("lids", LidsOpen)
            .Sized("mouth", MouthShut);
    }

    /// <summary>
    /// Male columns come first. A woman is Phase 3, so 4 + 3 - 1 gives index 6, the seventh column.
    /// A Phase outside 1 to 4 would read the other sex's numbers or throw.
    /// </summary>
    private float Pick(params ReadOnlySpan<float> columns) => columns[(Female ? 4 : 0) + Phase - 1];
}

using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>The proportions that make a figure read as child, teenager, adult or elder.</summary>
public sealed record Stature(string Name, bool Female, int Phase)
{
    public float Ankle, Knee, Hip, HipX, Spine, Chest, Neck, ShoulderX, Shoulder, Upper, Fore;
    public float Arm, Leg, Hand, Foot;
    public float Stoop, Belly, ChestX, ChestZ, WaistX, HipsX;
    public Vector3 Head;
    public float EyeSize = 1, NoseSize = 1, Jaw = 1;

    public Vector3 HeadCentre => new(0, Neck + Head.Y * 0.88f, Stoop * 1.25f);
    /// <summary>A place on or around the head, measured in head radii.</summary>
    public Vector3 H(float x, float y, float z) => HeadCentre + new Vector3(x, y, z) * Head;

    public static Stature Of(bool female, int phase) => (female, phase) switch
    {
        (false, 1) => new("maleLifePhase1", false, 1) { Ankle = .065f, Knee = .17f, Hip = .30f, HipX = .085f, Spine = .37f, Chest = .49f, Neck = .60f, ShoulderX = .150f, Shoulder = .565f, Upper = .125f, Fore = .12f, Arm = .050f, Leg = .070f, Hand = .058f, Foot = .80f, Belly = .03f, ChestX = .155f, ChestZ = .135f, WaistX = .165f, HipsX = .165f, Head = new(0.322f, 0.311f, 0.305f), EyeSize = 1.12f, NoseSize = .72f, Jaw = .9f },
        (false, 2) => new("maleLifePhase2", false, 2) { Ankle = .085f, Knee = .32f, Hip = .57f, HipX = .085f, Spine = .67f, Chest = .83f, Neck = 1.02f, ShoulderX = .175f, Shoulder = .96f, Upper = .215f, Fore = .21f, Arm = .047f, Leg = .062f, Hand = .070f, Foot = 1.05f, ChestX = .165f, ChestZ = .125f, WaistX = .145f, HipsX = .155f, Head = new(0.322f, 0.339f, 0.316f), EyeSize = 1f, NoseSize = .95f, Jaw = .95f },
        (false, 3) => new("maleLifePhase3", false, 3) { Ankle = .095f, Knee = .31f, Hip = .54f, HipX = .125f, Spine = .66f, Chest = .90f, Neck = 1.14f, ShoulderX = .275f, Shoulder = 1.07f, Upper = .235f, Fore = .225f, Arm = .078f, Leg = .092f, Hand = .098f, Foot = 1.15f, Belly = .01f, ChestX = .285f, ChestZ = .205f, WaistX = .215f, HipsX = .225f, Head = new(0.356f, 0.373f, 0.339f), EyeSize = .95f, NoseSize = 1.2f, Jaw = 1.1f },
        (false, _) => new("maleLifePhase4", false, 4) { Ankle = .085f, Knee = .24f, Hip = .42f, HipX = .11f, Spine = .52f, Chest = .71f, Neck = .85f, ShoulderX = .205f, Shoulder = .83f, Upper = .20f, Fore = .20f, Arm = .050f, Leg = .064f, Hand = .080f, Foot = 1.05f, Stoop = .13f, Belly = .055f, ChestX = .205f, ChestZ = .165f, WaistX = .215f, HipsX = .205f, Head = new(0.339f, 0.356f, 0.328f), EyeSize = .88f, NoseSize = 1.5f, Jaw = 1f },
        (true, 1) => new("femaleLifePhase1", true, 1) { Ankle = .065f, Knee = .17f, Hip = .30f, HipX = .08f, Spine = .37f, Chest = .48f, Neck = .585f, ShoulderX = .140f, Shoulder = .55f, Upper = .12f, Fore = .115f, Arm = .046f, Leg = .066f, Hand = .055f, Foot = .76f, Belly = .025f, ChestX = .145f, ChestZ = .13f, WaistX = .155f, HipsX = .17f, Head = new(0.322f, 0.305f, 0.305f), EyeSize = 1.2f, NoseSize = .6f, Jaw = .85f },
        (true, 2) => new("femaleLifePhase2", true, 2) { Ankle = .08f, Knee = .32f, Hip = .57f, HipX = .085f, Spine = .67f, Chest = .82f, Neck = .985f, ShoulderX = .155f, Shoulder = .93f, Upper = .20f, Fore = .195f, Arm = .043f, Leg = .060f, Hand = .060f, Foot = .92f, ChestX = .15f, ChestZ = .12f, WaistX = .125f, HipsX = .165f, Head = new(0.322f, 0.322f, 0.311f), EyeSize = 1.12f, NoseSize = .68f, Jaw = .84f },
        (true, 3) => new("femaleLifePhase3", true, 3) { Ankle = .085f, Knee = .33f, Hip = .58f, HipX = .11f, Spine = .69f, Chest = .88f, Neck = 1.07f, ShoulderX = .195f, Shoulder = 1.01f, Upper = .215f, Fore = .205f, Arm = .056f, Leg = .082f, Hand = .072f, Foot = .98f, ChestX = .195f, ChestZ = .165f, WaistX = .155f, HipsX = .235f, Head = new(0.339f, 0.345f, 0.322f), EyeSize = 1.12f, NoseSize = .75f, Jaw = .86f },
        _ => new("femaleLifePhase4", true, 4) { Ankle = .08f, Knee = .22f, Hip = .39f, HipX = .10f, Spine = .48f, Chest = .65f, Neck = .77f, ShoulderX = .180f, Shoulder = .755f, Upper = .18f, Fore = .18f, Arm = .048f, Leg = .062f, Hand = .068f, Foot = .95f, Stoop = .12f, Belly = .05f, ChestX = .195f, ChestZ = .17f, WaistX = .215f, HipsX = .235f, Head = new(0.328f, 0.328f, 0.316f), EyeSize = .92f, NoseSize = 1.2f, Jaw = .9f }
    };

    /// <summary>The beginning of the names of this figure's voice.</summary>
    public string Who => (Female ? new[] { "girl", "lass", "woman", "grandma" } : ["boy", "lad", "man", "grandpa"])[Phase - 1];

    /// <summary>The folder in which the game looks for this figure's clips.</summary>
    public string ClipSet => (Female ? new[] { "girl", "teen_female", "female", "old_female" } : ["boy", "teen_male", "male", "old_male"])[Phase - 1];

    /// <summary>Where a load is held, measured from the chest bone.</summary>
    public Vector3 LoadPlace => new(0, -.02f, ChestZ + Fore * .85f);

    const float ArmLean = 0.62f;
    public Vector3 ArmWay => new(MathF.Sin(ArmLean), -MathF.Cos(ArmLean), 0);
    public Vector3 ElbowPlace => ShoulderPlace + ArmWay * Upper;
    public Vector3 WristPlace => ElbowPlace + ArmWay * Fore;
    public Vector3 ShoulderPlace => new(ShoulderX, Shoulder, Stoop * 0.7f);
    public float EyeY => 0.02f;
    public Vector3 LidsOpen => Phase == 4 ? new(1, .42f, 1) : new(1, .10f, .45f);
    public static readonly Vector3 MouthShut = new(.94f, .46f, 1);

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
}

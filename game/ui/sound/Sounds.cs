namespace Tuppets.Ui;

/// <summary>Names of sounds that several features use.</summary>
public static class Sounds
{
    public const string ACCELERATE_BUILDING = "haemmern_sound";
    public const string PLACE_BUILDING = "gebaeude_platzieren_sound";
}

namespace Tuppets.Ui;

public class ChangeEmailResponse
{
    /// <summary>Whether it has been changed.</summary>
    public bool Result { get; set; }

    public string Email { get; set; } = "";
}

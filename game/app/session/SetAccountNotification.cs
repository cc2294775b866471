/*
 * Runs the form in which a player picks a name and, if the data asks for it, a password.
 * ProcessData fills and sizes the popup, and each check goes through Validate, which decides
 * whether the button can be pressed. Submit locks the button and hands the popup to the OnSubmit
 * of its data. The answer comes back over the message bus as a ValidatedCredentialsMessage:
 * success closes the popup, a refusal shows the reason and leaves it open for another try.
 */
using System.Numerics;
using Engine;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Lets the player pick a name, and a password to come back with. It stays open until the server agrees.</summary>
public class SetAccountNotification : FormNotification<SetAccountNotificationData>
{
    private static readonly Color Good = new(5, 152, 0);
    private static readonly Color Bad = new(219, 70, 48);

    private bool _usernameValid;
    /// <summary>
    /// The size before any shrinking, taken when data is first processed; null until then.
    /// </summary>
    private Vector2? _fullSize;

    public Button BtnSubmit { get; set; }

    public Picture? Icon { get; set; }

    public InputField InPassword { get; set; }

    public InputField InRepeatPassword { get; set; }

    public InputField InUsername { get; set; }

    public Label? Description { get; set; }

    /// <summary>What the server said to the name, good or bad.</summary>
    public Label TxtNameInvalid { get; set; }

    public Label TxtPasswordsDontMatch { get; set; }

    public Label? Title { get; set; }

    /// <summary>Everything that has to do with passwords.</summary>
    public List<SceneObject> PasswordOptions { get; set; } = [];

    /// <summary>How much lower the popup is without them.</summary>
    public float PasswordSpace { get; set; }

    /// <summary>
    /// Setting it also runs Validate, so the texts of the inputs have to be in place before.
    /// </summary>
    [NotCopied]
    public bool UsernameValid
    {
        get => _usernameValid;
        set
        {
            _usernameValid = value;
            Validate();
        }
    }

    protected override InputField[] Inputs => [InUsername, InPassword, InRepeatPassword];

    /// <summary>
    /// Only the name is required. Spaces alone count as missing.
    /// </summary>
    protected override InputField? Missing => string.IsNullOrWhiteSpace(InUsername.Text) ? InUsername : null;

    public void Submit()
    {
        InUsername.Text = InUsername.Text.Trim();
        // Keeps a second press from sending the form again while the answer is on its way.
        // Validate unlocks it.
        BtnSubmit.Interactable = false;
        _data?.OnSubmit?.Invoke(this);
    }

    public void SubmitName()
    {
    }

    public void SubmitPassword()
    {
    }

    public void ValidateAll()
    {
        // The server's verdict was on the earlier text, so it disappears once the inputs are
        // checked again.
        TxtNameInvalid.Object.SetActive(false);
        Validate();
    }

    public void SetNameInvalid(string reason)
    {
        // Emptied before UsernameValid is set, whose Validate then finds the name missing and
        // keeps the button locked until the player types another.
        InUsername.Text = "";
        ShowNameState(Loca.Get("popup_username_invalid") + ": " + reason, Bad);
        UsernameValid = false;
    }

    public void SetNameValid()
    {
        ShowNameState(Loca.Get("popup_username_valid"), Good);
        UsernameValid = true;
        Close();
    }

    public override void OnCloseAnimFinished()
    {
        // The callback waits for the end of the closing animation and runs on success as well as
        // when the player gives up. AccountPrompt therefore checks for itself whether there is a
        // way back now.
        _data?.OnClose?.Invoke(this);
        base.OnCloseAnimFinished();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        BtnSubmit.Clicked += Submit;
    }

    protected override void Init()
    {
        base.Init();
        // Registered for cleanup, so that the subscription doesn't outlive the popup.
        AddSubscribtionForCleanup(_bus.Subscribe<ValidatedCredentialsMessage>(OnValidatedCredentials));
    }

    protected override void ProcessData(SetAccountNotificationData data)
    {
        base.ProcessData(data);
        if (Description != null)
            Description.Text = data.Content ?? "";
        if (Title != null)
            Title.Text = data.Title ?? "";
        TxtPasswordsDontMatch.Text = Loca.Get("popup_passwords_dont_match");
        InUsername.Text = data.SavedUsername ?? "";
        TxtNameInvalid.Object.SetActive(false);
        TxtPasswordsDontMatch.Object.SetActive(false);
        // Comes after the saved name is filled in, so the button starts unlocked for a player who
        // already has one.
        UsernameValid = false;
        if (BtnSubmit.Object.GetBelow<Label>(true) is { } label)
            label.Text = Loca.Get("alert_button_setaccount");
        foreach (var option in PasswordOptions)
            option.SetActive(data.ShowPasswordOptions);
        if (Object.Rect is { } rect)
        {
            // Kept from the first time only. With a height of 600 and a PasswordSpace of 200 the
            // popup shrinks to 400; measured anew at the next showing, it would shrink to 200.
            _fullSize ??= rect.Size;
            rect.Size = _fullSize.Value - new Vector2(0, data.ShowPasswordOptions ? 0 : PasswordSpace);
        }
    }

    protected override void Send() => BtnSubmit.Click();

    protected override void Check() => ValidateAll();

    private void Validate()
    {
        var isNamed = Missing == null;
        // Without a password the name alone decides, as in the form that hides the password
        // options.
        if (InPassword.Text.Length == 0)
        {
            BtnSubmit.Interactable = isNamed;
            return;
        }
        var isRepeated = InPassword.Text == InRepeatPassword.Text;
        TxtPasswordsDontMatch.Object.SetActive(!isRepeated);
        // "abc" against "ab" shows the hint and locks the button; it unlocks once both texts are
        // equal and a name is there.
        BtnSubmit.Interactable = isNamed && isRepeated;
    }

    private void ShowNameState(string text, Color color)
    {
        (TxtNameInvalid.Text, TxtNameInvalid.Color) = (text, color);
        TxtNameInvalid.Object.SetActive(true);
    }

    private void OnValidatedCredentials(ValidatedCredentialsMessage message)
    {
        switch (message.MessageReason)
        {
            case ValidatedCredentialsMessage.Reason.AccountSet or ValidatedCredentialsMessage.Reason.CredentialsAreValid:
                SetNameValid();
                break;
            case ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven:
                SetNameInvalid(Loca.Get("username_already_in_use"));
                break;
            // The name stays in its input, unlike with a taken one, and Validate unlocks the
            // button that Submit locked, so the player can send the same again.
            case ValidatedCredentialsMessage.Reason.Refused:
                ShowNameState(Loca.Get("general_error"), Bad);
                Validate();
                break;
        }
    }
}

namespace Engine;

/// <summary>Shows one of several texts and, when clicked, a list to choose another one from.</summary>
public class DropDown : Selectable, IPointerClick, ISubmit, ISelect, IDeselect, ITakesKeys
{
    private readonly List<SceneObject> _rows = [];
    private int _value;

    public event Action<int>? Changed;

    public List<string> Options { get; set; } = [];

    /// <summary>Shows what is chosen.</summary>
    public Label? Caption { get; set; }

    /// <summary>What opens: an inactive object with a canvas of a higher order.</summary>
    public SceneObject? Panel { get; set; }

    /// <summary>The pattern of a row somewhere in the panel: a toggle, whose mark shows the chosen one, and directly below it a label.</summary>
    public Toggle? Row { get; set; }

    /// <summary>Shown while it is open, in place of the other.</summary>
    public SceneObject? OpenMark { get; set; }

    public SceneObject? ClosedMark { get; set; }

    public int Value
    {
        get => _value;
        set
        {
            var allowed = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            var isChanged = allowed != _value;
            _value = allowed;
            Show();
            if (isChanged)
                Changed?.Invoke(allowed);
        }
    }

    [NotCopied]
    public bool IsOpen { get; private set; }

    public void SetOptions(IEnumerable<string> options, int value = 0)
    {
        Options = [.. options];
        _value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
        Show();
    }

    public virtual void OnPointerClick(PointerEvent pointer) => OnSubmit();

    public virtual void OnSubmit()
    {
        if (!IsInteractable)
            return;
        if (IsOpen)
            Close();
        else
            Open();
    }

    public void OnSelect()
    {
    }

    // A press anywhere else takes the selection away.
    public void OnDeselect() => Close();

    public void OnKeys(InputState input)
    {
        if (!IsOpen || !input.WentDown(Key.Escape))
            return;
        input.UseBack();
        Close();
    }

    public void Open()
    {
        if (IsOpen || Panel is not { } panel || Row is not { } pattern)
            return;
        IsOpen = true;
        World.System<Pointers>().Selected = Object;
        for (var i = 0; i < Options.Count; i++)
            AddRow(pattern, i);
        pattern.Object.SetActive(false);
        panel.SetActive(true);
        Show();
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        foreach (var row in _rows)
        {
            row.SetActive(false);
            row.Destroy();
        }
        _rows.Clear();
        Panel.Alive()?.SetActive(false);
        Show();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Panel.Alive()?.SetActive(false);
        Show();
    }

    protected override void OnDisable() => Close();

    private void AddRow(Toggle pattern, int index)
    {
        var row = Things.Copy(pattern, pattern.Object.Parent);
        row.Object.SetActive(true);
        row.Object.Name = Options[index];
        if (row.Object.Children.Select(part => part.Get<Label>()).FirstOrDefault(part => part != null) is { } label)
            label.Text = Options[index];
        row.IsOn = index == _value;
        row.Changed += _ =>
        {
            Value = index;
            Close();
        };
        _rows.Add(row.Object);
    }

    private void Show()
    {
        if (Caption.Alive() is { } caption)
            caption.Text = _value < Options.Count ? Options[_value] : "";
        OpenMark.Alive()?.SetActive(IsOpen);
        ClosedMark.Alive()?.SetActive(!IsOpen);
    }
}

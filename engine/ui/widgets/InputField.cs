/*
 * Edits one line of text from typed letters, repeating keys, the clipboard and the pointer.
 * Keyboard focus is asked for and given up through Selected in the Pointers system, while OnSelect
 * and OnDeselect switch IsFocused. OnKeys sends typed letters to Insert and the keys picked by
 * KeyRepeat to Press; presses and drags go through Place to Go. Each change of the text ends in
 * Replace, which stores it, sets the cursor and raises Changed, so that text, Cursor and Anchor
 * stay in step. InputText reads the result back through its Field.
 */
namespace Engine;

public enum InputKind
{
    Standard,
    Integer,
    Decimal,
    Alphanumeric,
    Name,
    Email,
    Password,
}

/// <summary>A line of text that the player can change.</summary>
public class InputField : Selectable, IPointerClick, IBeginDrag, IDrag, ISelect, IDeselect, ITakesKeys
{
    private readonly KeyRepeat _repeat = new();
    private string _text = "";
    /// <summary>
    /// The text as it was when the field got the focus; Escape puts it back.
    /// </summary>
    private string _before = "";

    /// <summary>After every change, by the player or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>When the player has finished, one way or another.</summary>
    public event Action<string>? Ended;

    /// <summary>When the player has pressed Return.</summary>
    public event Action<string>? Submitted;

    public InputKind ContentType { get; set; }

    /// <summary>Most letters; 0: any number.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>Shows the text. It is best put below a mask, since it slides when the text is long.</summary>
    public InputText? TextPart { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public SceneObject? Placeholder { get; set; }

    /// <summary>Shown while the field gets the keys.</summary>
    public SceneObject? FocusMark { get; set; }

    public string Text
    {
        get => _text;
        // The cursor is clamped to the end of the new text. Setting an equal text still moves the
        // cursor there, but doesn't raise Changed.
        set => Replace(Allowed(value ?? ""), int.MaxValue);
    }

    [NotCopied]
    public bool IsFocused { get; private set; }

    /// <summary>The cursor's place in the text.</summary>
    [NotCopied]
    public int Cursor { get; private set; }

    /// <summary>The other end of what is selected.</summary>
    [NotCopied]
    public int Anchor { get; private set; }

    /// <summary>
    /// The cursor may stand before the anchor, as after selecting to the left, so the two are put
    /// in order first. Equal ends give an empty text.
    /// </summary>
    public string Selection => _text[Math.Min(Cursor, Anchor)..Math.Max(Cursor, Anchor)];

    /// <summary>Seconds since the cursor last moved, for its blinking.</summary>
    internal double Rest => World.Time.RealNow - _moved;

    /// <summary>
    /// One dot for each letter keeps the places in the drawn text equal to those in _text, which
    /// Cursor, Anchor and IndexAt rely on.
    /// </summary>
    internal string ShownText => ContentType == InputKind.Password ? new string('•', _text.Length) : _text;

    private double _moved;

    /// <summary>Takes the keys, as after a click.</summary>
    public void Focus() => World.System<Pointers>().Selected = Object;

    public void Select(int anchor, int cursor)
    {
        // Both ends are kept within the text, since Selection and Insert cut _text at them
        // unchecked.
        Anchor = Math.Clamp(anchor, 0, _text.Length);
        Cursor = Math.Clamp(cursor, 0, _text.Length);
        _moved = World.Time.RealNow;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable)
            return;
        // Read before Focus, which may change it. The first press on a password leaves the
        // selection as OnSelect made it; a later press places the cursor.
        var wasFocused = IsFocused;
        Focus();
        if (wasFocused || ContentType != InputKind.Password)
            Place(pointer, false);
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
    }

    public void OnBeginDrag(PointerEvent pointer) => Place(pointer, true);

    public void OnDrag(PointerEvent pointer) => Place(pointer, true);

    public virtual void OnSelect()
    {
        if (!IsInteractable)
            return;
        (IsFocused, _before) = (true, _text);
        Select(0, _text.Length);
        Show();
    }

    public virtual void OnDeselect()
    {
        // Without this check, Ended would also be raised for a field that refused the focus in
        // OnSelect.
        if (!IsFocused)
            return;
        IsFocused = false;
        Show();
        Ended?.Invoke(_text);
    }

    public virtual void OnKeys(InputState input)
    {
        if (!IsFocused)
            return;
        if (input.WentDown(Key.Escape))
        {
            // With nothing to undo, the key also closes what the field stands in.
            if (_text != _before)
                input.UseBack();
            Replace(_before, int.MaxValue);
            World.System<Pointers>().Selected = null;
            return;
        }
        // With the command key held, a letter is a shortcut for Press and must not be typed as
        // well.
        if (input.Typed.Length > 0 && !input.IsCommandHeld)
            Insert(input.Typed);
        if (_repeat.Next(input, World.Time.RealDelta) is not Key.None and var key)
            Press(key, input);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (TextPart != null)
            TextPart.Field = this;
        Show();
    }

    protected override void OnDisable()
    {
        // Only a focused field clears the selection, so disabling another one doesn't take the
        // focus from where it is.
        if (IsFocused)
            World.System<Pointers>().Selected = null;
    }

    /// <summary>What of a text may stand in this field.</summary>
    protected virtual string Allowed(string text)
    {
        // Control characters go whatever the ContentType, so a pasted "ab", line break, "cd"
        // becomes "abcd". Both the Text setter and Insert come through here, so an override
        // governs code and player alike.
        var kept = new string([.. text.Where(letter => !char.IsControl(letter) && IsAllowed(letter))]);
        return CharacterLimit > 0 && kept.Length > CharacterLimit ? kept[..CharacterLimit] : kept;
    }

    /// <summary>
    /// Judges each letter without its place or neighbours: "1-2" passes as Integer, so whoever
    /// parses the text must be ready for failure.
    /// </summary>
    private bool IsAllowed(char letter) => ContentType switch
    {
        InputKind.Integer => char.IsAsciiDigit(letter) || letter == '-',
        InputKind.Decimal => char.IsAsciiDigit(letter) || letter is '-' or '.',
        InputKind.Alphanumeric => char.IsLetterOrDigit(letter),
        InputKind.Name => char.IsLetter(letter) || letter is ' ' or '-' or '\'',
        InputKind.Email => char.IsAsciiLetterOrDigit(letter) || "@.!#$%&'*+-/=?^_`{|}~".Contains(letter),
        _ => true,
    };

    private void Press(Key key, InputState input)
    {
        var (isWord, isSelecting) = (input.IsCommandHeld, input.IsShiftHeld);
        switch (key)
        {
            case Key.Backspace:
                Remove(isWord ? WordStart(Cursor) : Cursor - 1);
                break;
            case Key.Delete:
                Remove(isWord ? WordEnd(Cursor) : Cursor + 1);
                break;
            case Key.Left:
                // With a selection and no Shift, the key only drops the selection and goes to its
                // left end; it doesn't step further.
                Go(Cursor != Anchor && !isSelecting ? Math.Min(Cursor, Anchor) : isWord ? WordStart(Cursor) : Cursor - 1, isSelecting);
                break;
            case Key.Right:
                Go(Cursor != Anchor && !isSelecting ? Math.Max(Cursor, Anchor) : isWord ? WordEnd(Cursor) : Cursor + 1, isSelecting);
                break;
            case Key.Home or Key.Up:
                Go(0, isSelecting);
                break;
            case Key.End or Key.Down:
                Go(_text.Length, isSelecting);
                break;
            case Key.Return or Key.KeypadEnter:
                // The focus is given up before Submitted is raised, so a handler can focus another
                // field without having that undone here.
                World.System<Pointers>().Selected = null;
                Submitted?.Invoke(_text);
                break;
            case Key.Tab:
                FocusNext(isSelecting ? -1 : 1);
                break;
            default:
                if (input.IsCommandHeld)
                    UseClipboard(key, input);
                break;
        }
    }

    private void UseClipboard(Key key, InputState input)
    {
        // What is hidden on the screen doesn't leave the field.
        var mayCopy = Cursor != Anchor && ContentType != InputKind.Password;
        if (key == Key.A)
            Select(0, _text.Length);
        if (key is Key.C or Key.X && mayCopy)
            input.Clipboard = Selection;
        // Comes after the copy, because Insert removes the selection that the clipboard takes.
        if (key == Key.X && mayCopy)
            Insert("");
        if (key == Key.V)
            Insert(input.Clipboard);
    }

    private void FocusNext(int step)
    {
        var fields = Object.Root.AllBelow<InputField>().Where(field => field.IsInteractable).ToList();
        // Adding the count keeps the sum from going below zero: of 3 fields, a step of -1 from the
        // first gives (0 - 1 + 3) % 3 = 2, the last.
        fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count].Focus();
    }

    private void Place(PointerEvent pointer, bool isSelecting)
    {
        if (IsFocused && TextPart is { } part)
            Go(part.IndexAt(pointer.Position), isSelecting);
    }

    private void Go(int cursor, bool isSelecting)
    {
        cursor = Math.Clamp(cursor, 0, _text.Length);
        Select(isSelecting ? Anchor : cursor, cursor);
    }

    private void Remove(int to)
    {
        // An existing selection is removed as it is and the target ignored. Otherwise the anchor
        // moves to the target to make one: in "ab cd" with the cursor at 5, a word back selects 3
        // to 5 and leaves "ab ". At the start, Backspace selects nothing and changes nothing.
        if (Cursor == Anchor)
            Anchor = Math.Clamp(to, 0, _text.Length);
        Insert("");
    }

    /// <summary>Puts a text in place of what is selected.</summary>
    private void Insert(string text)
    {
        var (from, to) = (Math.Min(Cursor, Anchor), Math.Max(Cursor, Anchor));
        var added = Allowed(text);
        // What is selected makes room for the new letters. With a limit of 8 and 2 of 6 letters
        // selected, 8 - (6 - 2) = 4 may be added. The lower bound of 0 covers a text already
        // longer than the limit.
        if (CharacterLimit > 0)
            added = added[..Math.Clamp(CharacterLimit - (_text.Length - (to - from)), 0, added.Length)];
        Replace(_text[..from] + added + _text[to..], from + added.Length);
    }

    private void Replace(string text, int cursor)
    {
        var isChanged = text != _text;
        // The text is stored before Select, which clamps to its length, and Changed comes last, so
        // handlers find text and cursor in agreement.
        _text = text;
        Select(cursor, cursor);
        if (!isChanged)
            return;
        Show();
        Changed?.Invoke(text);
    }

    private int WordStart(int from)
    {
        while (from > 0 && _text[from - 1] == ' ')
            from--;
        while (from > 0 && _text[from - 1] != ' ')
            from--;
        return from;
    }

    private int WordEnd(int from)
    {
        // Passes the rest of the word and then the spaces, so it stops where the next word begins:
        // from 0 to 3 in "ab cd". WordStart does the reverse, spaces first.
        while (from < _text.Length && _text[from] != ' ')
            from++;
        while (from < _text.Length && _text[from] == ' ')
            from++;
        return from;
    }

    private void Show()
    {
        Placeholder.Alive()?.SetActive(_text.Length == 0);
        FocusMark.Alive()?.SetActive(IsFocused);
    }
}

/*
 * Turns pages of an IPagedList when the bar is pushed past a threshold, and uses the animator's
 * flags as its state. OnChangePage turns the page and sets the flag of one side; Update clears it
 * once the animator has reached that side's state, and puts the bar back in the middle. The data
 * comes through UpdateData; without it the handle still slides, but no page turns.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>A bar whose handle rests in the middle; pushing it far to one side turns the page.</summary>
public class SwipebarViewModel : Component, IViewModel
{
    private const float Rest = 0.5f;
    private const float NextFrom = 0.8f;
    private const float PreviousFrom = 0.2f;
    private const string FromRight = "SlideFromRight";
    private const string FromLeft = "SlideFromLeft";
    private const string Swipe = "ShowSwipe";

    private IPagedList? _data;

    public ScrollBar? _scrollbar { get; set; }

    public Animator? _hanldeAnimator { get; set; }

    public void UpdateData(IPagedList data) => _data = data;

    /// <summary>Called whenever the bar's value changes.</summary>
    public void OnChangePage(ScrollBar scrollbar)
    {
        // A flag stays set until Update clears it, so one long push, which can report many values,
        // turns one page. Without an animator nothing turns.
        if (_hanldeAnimator is not { } handle || handle.GetBool(FromRight) || handle.GetBool(FromLeft))
            return;
        if (scrollbar.Value > NextFrom)
        {
            if (_data is { HasNextPage: true })
                _data.NextPage();
            // Outside the check above: the handle slides at the last page too, which also brings
            // the bar back.
            Slide(handle, FromRight);
        }
        else if (scrollbar.Value < PreviousFrom)
        {
            if (_data is { HasPreviousPage: true })
                _data.PreviousPage();
            Slide(handle, FromLeft);
        }
    }

    protected override void OnEnable()
    {
        if (_scrollbar != null)
            _scrollbar.Changed += OnBarChanged;
    }

    protected override void OnDisable()
    {
        if (_scrollbar != null)
            _scrollbar.Changed -= OnBarChanged;
    }

    protected override void Update()
    {
        if (_scrollbar is null || _hanldeAnimator is not { } handle)
            return;
        foreach (var side in new[] { FromRight, FromLeft })
        {
            if (!handle.Current.Is(side) || !handle.GetBool(side))
                continue;
            handle.SetBool(side, false);
            // The flag is already cleared, but 0.5 lies between 0.2 and 0.8, so this change turns
            // no page.
            _scrollbar.Value = Rest;
        }
        // The exact comparison works because the bar is set to this same constant.
        if (_scrollbar.Value == Rest && !handle.Current.Is("Idle"))
            handle.Play("Idle");
        _scrollbar.Interactable = !handle.Next.Is(Swipe);
    }

    private static void Slide(Animator handle, string side)
    {
        handle.SetBool(side, true);
        handle.SetBool(Swipe, false);
    }

    private void OnBarChanged(float value) => OnChangePage(_scrollbar!);
}

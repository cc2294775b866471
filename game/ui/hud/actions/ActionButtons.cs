/*
 * Keeps a scrollable column of action buttons in step with the messages on the bus. Messages that
 * offer something end in Add, which copies a template, gives it its data and sorts the column
 * again. A button leaves in two ways: by its own RemoveSelf, which reports through OnDestroy, or
 * by Remove, for a taken offer, the last present of a kind or a Clear. Both end in
 * OnButtonDestroyed, which drops it from _buttons.
 */
using Engine;
using Tuppets.App;
using Tuppets.Challenges;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>
/// The column of offers, festivals and waiting presents. A new kind of button needs a field for its template, and a line in
/// <see cref="Awake"/> that answers its feature's message with <see cref="Add"/>.
/// </summary>
public class ActionButtons : Component
{
    /// <summary>
    /// A fifth button turns scrolling on.
    /// </summary>
    private const int MostWithoutScrolling = 4;

    public ScrollView SclButtons = null!;
    public PrimeDayOfferButton BtnPrimeDayOffer = null!;
    public PremiumChestButton BtnPremiumChestButton = null!;
    public StarterpackButton BtnStarterpack = null!;
    public FirstPaymentItemButton BtnFirstPayment = null!;
    public TimeChallengeButton BtnTimeChallengePrefab = null!;
    public PendingRewardButton BtnRewardButton = null!;
    public AdVideoActionButton BtnAdVideoButton = null!;

    private List<ActionButton> _buttons = [];
    private IMessageBus _bus = null!;

    /// <summary>From the top.</summary>
    public IReadOnlyList<ActionButton> Buttons => _buttons;

    /// <summary>
    /// Needs Awake to have run, since _bus is null until then and would be handed on to the button.
    /// A null onClick is allowed and adds no handler.
    /// </summary>
    public void Add<T>(DataButton<T> template, T data, Action<T>? onClick)
    {
        var button = Things.Copy(template, SclButtons.Content);
        button.SetData(data, _bus);
        button.OnClick += onClick;
        button.OnDestroy += OnButtonDestroyed;
        _buttons.Add(button);
        UpdateAll();
    }

    public void SpawnStarterpack(VOPaymentPackage paymentItem, Action<VOPaymentPackage> del) => Add(BtnStarterpack, paymentItem, del);

    public void SpawnPrimeDayOfferButton(VOPrimeDayOfferTemplate template, Action<VOPrimeDayOfferTemplate> del) => Add(BtnPrimeDayOffer, template, del);

    public void SpawnPremiumChestButton(VOPremiumChestTemplate template, Action<VOPremiumChestTemplate> del) => Add(BtnPremiumChestButton, template, del);

    public void SpawnTimeChallengeButton(VOTimeChallenge timeChallenge, Action<VOTimeChallenge> del) => Add(BtnTimeChallengePrefab, timeChallenge, del);

    /// <summary>
    /// An equal reward gets no second button: the count of the one already there goes from 1 to 2,
    /// and that button keeps the data and click handler of the first.
    /// </summary>
    public void SpawnPendingRewardButton(VOReward reward, Action<VOReward> del)
    {
        if (FindPending(reward) is { } button)
            button.ChangeCount(1);
        else
            Add(BtnRewardButton, reward, del);
    }

    public void UpdateAll()
    {
        SclButtons.VerticalBar?.Steps = _buttons.Count;
        SclButtons.Enabled = _buttons.Count > MostWithoutScrolling;
        // What can't be scrolled any more must not stay out of sight.
        if (!SclButtons.Enabled)
            SclButtons.Content!.Rect!.AnchoredPosition = default;
        // The sort is stable, so buttons of equal priority, such as films and presents with 0,
        // stay in the order they were added. CompareTo is turned round, so 5 comes before 0.
        _buttons = [.. _buttons.Order(Comparer<ActionButton>.Create((one, other) => one.CompareTo(other)))];
        for (var i = 0; i < _buttons.Count; i++)
            _buttons[i].Object.SiblingIndex = i;
    }

    public void OnButtonDestroyed(ActionButton button)
    {
        _buttons.Remove(button);
        UpdateAll();
    }

    protected override void Awake()
    {
        _bus = ServiceLocator.Get<IMessageBus>();
        _ = _bus.Subscribe<AddStarterpackMessage>(message => SpawnStarterpack(message.PaymentItem, message.OnClick));
        _ = _bus.Subscribe<AddTimeChallengeMessage>(OnTimeChallenge);
        _ = _bus.Subscribe<DestroyButtonMessage>(message => RemoveOffer(message.ButtonToDestroy));
        _ = _bus.Subscribe<DestroyPendingRewardMessage>(message => CountDown(message.PendingReward));
        _ = _bus.Subscribe<AddPendingRewardMessage>(message => SpawnPendingRewardButton(message.Reward, message.OnClick));
        _ = _bus.Subscribe<TerminateGameMessage>(_ => Clear());
        // Not every reload follows an error; after each the features tell of their buttons again.
        _ = _bus.Subscribe<DeInitializeApplicationMessage>(_ => Clear());
        _ = _bus.Subscribe<OnSubmitPendingRewardMessage>(message => CountDown(message.Reward));
        _ = _bus.Subscribe<AddFirstPaymentItemsMessage>(OnFirstPaymentItems);
        _ = _bus.Subscribe<ShowPrimeDayOfferButtonMessage>(message => SpawnPrimeDayOfferButton(message.Template, message.OnClick));
        _ = _bus.Subscribe<AddAdVideoButtonMessage>(message => Add(BtnAdVideoButton, message.Data, message.OnClick));
        _ = _bus.Subscribe<ShowPremiumChestButtonMessage>(message => SpawnPremiumChestButton(message.Template, message.OnClick));
    }

    private void OnFirstPaymentItems(AddFirstPaymentItemsMessage message)
    {
        // Just the first item gets a button, without a click handler; an empty list gets none.
        if (message.Items is [var first, ..])
            Add(BtnFirstPayment, first, null);
    }

    private void OnTimeChallenge(AddTimeChallengeMessage message)
    {
        var record = message.TimeChallenge.Data;
        // A repeated message adds nothing while a button still holds the same record.
        if (record.State is TimeChallengeState.Running or TimeChallengeState.Succeeded && _buttons.OfType<TimeChallengeButton>().All(button => button.Data != record))
            SpawnTimeChallengeButton(record, message.OnClick);
    }

    private PendingRewardButton? FindPending(VOReward reward) => _buttons.OfType<PendingRewardButton>().FirstOrDefault(button => button.StandsFor(reward));

    private void CountDown(VOReward reward)
    {
        // From 3 the count goes to 2; at 1 the whole button goes. Without a match this is null,
        // which Remove ignores.
        var button = FindPending(reward);
        if (button is { CurrentCount: > 1 })
            button.ChangeCount(-1);
        else
            Remove(button);
    }

    private void RemoveOffer(DestroyButtonMessage.Button offer)
    {
        if (!Enum.IsDefined(offer))
            throw new ArgumentOutOfRangeException(nameof(offer));
        // Buttons that are no offer have null here, which equals no defined value, so they are
        // passed over.
        Remove(_buttons.Find(button => button.Offer == offer));
    }

    private void Remove(ActionButton? button)
    {
        if (button is null)
            return;
        button.Object.SetActive(false);
        button.Object.Destroy();
        // The button's OnDestroy is raised by RemoveSelf alone, so the list has to be told
        // directly here.
        OnButtonDestroyed(button);
    }

    private void Clear()
    {
        // Remove changes _buttons, and a loop over the list itself would throw; hence the copy.
        foreach (var button in _buttons.ToArray())
            Remove(button);
    }
}

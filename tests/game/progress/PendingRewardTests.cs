/*
 * Checks that a waiting pet reward is placed in the park once, even if its question is open
 * several times. RewardManager publishes a popup for the question, Answer presses one of its
 * buttons, and a yes creates the pet, sends the command and publishes the message that _placed
 * records.
 */
using Tuppets.Animals;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Park.Tests;
using Tuppets.Ui;

namespace Tuppets.Progress.Tests;

public sealed class PendingRewardTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly List<ShowPopupMessage> _questions = [];
    private readonly List<VOReward> _placed = [];
    private readonly RewardManager _rewards;

    public PendingRewardTests()
    {
        var session = _yard.Park.Session;
        _rewards = new RewardManager(new ProductService(session.Gateway), session.Bus);
        _ = session.Bus.Subscribe<ShowPopupMessage>(_questions.Add);
        _ = session.Bus.Subscribe<OnSubmitPendingRewardMessage>(message => _placed.Add(message.Reward));
        _yard.Define("Pets", "dodo").Factories.HandlePrototypes(new GetGamePrototypesResponse { pets = [new VOPetsTemplate { id = "dodo" }] });
    }

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_pet_comes_once_however_often_the_player_asks()
    {
        var reward = new VOReward { Type = RewardType.Pets, Params = new() { ["pets_id"] = "dodo" } };
        _rewards.GrantReward(reward);
        _rewards.GrantPendingReward(reward);
        _rewards.GrantPendingReward(reward);
        // A no places nothing and does not use the reward up, since the same question can still be
        // answered with yes.
        Answer(0, "no");
        Assert.Empty(_placed);
        Answer(0, "yes");
        // The second question belongs to a reward already placed, so this yes must have no effect.
        Answer(1, "yes");
        Assert.Same(reward, Assert.Single(_placed));
        var pet = Assert.Single(_yard.Park.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.Pets));
        Assert.Contains($"\"command_name\":\"createRewardPets\",\"prototype_id\":\"dodo\"", _yard.Park.SendBatch());
        // The server is given the id which the pet already has in the park, so both sides speak of
        // the same one. SendBatch has to run before this, as it puts the command into Sent.
        Assert.Contains($"\"forced_id\":\"{pet.GetModule<ParkObjectDataProvider>()!.Data.id}\"", _yard.Park.Session.Transport.Sent[0].postData);

        // The same reward may be waiting a second time.
        _rewards.GrantPendingReward(reward);
        Answer(2, "yes");
        Assert.Equal(2, _placed.Count);
    }

    /// <summary>
    /// Questions are numbered in the order they were published. Single fails the test if the popup
    /// lacks the button.
    /// </summary>
    private void Answer(int question, string word) => _questions[question].Buttons.Single(button => button.Label == $"<alert_button_{word}>").OnUIButtonClicked();
}

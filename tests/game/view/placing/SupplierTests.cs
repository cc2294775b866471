/*
 * Checks what happens to material suppliers when a building comes to stand on them, and how they
 * are moved for crystals. A covered supplier is hidden and its stock goes to an empty one of its
 * kind, or it steps aside when it is the last. The private Move drives a whole move in code,
 * without finger or buttons, while the tests for paid moves use the gestures of PlacingPark and
 * answer the popup by hand. MakeTill provides a payment manager whose Till has a fixed number of
 * crystals.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.View.Tests;

/// <summary>Rocks, bushes and trees: what happens to them under buildings, and how they are moved themselves.</summary>
public sealed class SupplierTests : IDisposable
{
    private readonly PlacingPark _park = new();

    private HandPark Hand => _park.Hand;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_rock_under_a_building_leaves_what_it_had_to_an_empty_one_and_comes_back()
    {
        var covered = _park.AddSupplier(110, 100, 3);
        var empty = _park.AddSupplier(120, 100, 0);
        // This third rock still has stock, which sets the case apart from the next test, where the
        // other rock is empty.
        _park.AddSupplier(125, 100, 2);
        var hut = _park.AddBuilding(100, 100, 2, 2);
        Move(hut, 110, 100);
        // The stock of 3 is swapped with the empty rock's 0, so nothing is lost while the covered
        // rock is hidden.
        Assert.Equal((true, 0, 3), (covered.IsHidden, covered.QuarriesLeft, empty.QuarriesLeft));
        Assert.Contains("""{"command_name":"swapMaterialSupplierQuarries","instance_id_a":"rock110","instance_id_b":"rock120"}""", Hand.Own.SendBatch());
        // Its ground belongs to the building now.
        Assert.False(Hand.Own.Own.PathNetwork.IsCellFree(Cell.GetCell(110, 100, 0), PathNetwork.PathGroups.AllDudes));

        Move(hut, 105, 100);
        Assert.Equal((false, GameEntityState.Default), (covered.IsHidden, covered.Owner.CurrentState));
    }

    /// <summary>
    /// The other rock is empty and the bush is another kind, so neither can stand in for this one.
    /// The building covers 110 to 111, and the rock moves to 109, right beside it.
    /// </summary>
    [Fact]
    public void The_last_of_its_kind_steps_aside_instead()
    {
        var last = _park.AddSupplier(110, 100, 3);
        _park.AddSupplier(120, 100, 0);
        _park.AddSupplier(111, 100, 5, id: "bush");
        Move(_park.AddBuilding(100, 100, 2, 2), 110, 100);
        Assert.Equal((false, Cell.GetCell(109, 100, 0)), (last.IsHidden, last.Owner.Spatial.Cell));
        Assert.Contains(""""command_name":"updateMaterialSupplier","cell_x":109"""", Hand.Own.SendBatch());
    }

    [Fact]
    public void Where_a_villager_harvests_nothing_is_built()
    {
        var worked = _park.AddSupplier(110, 100, 3);
        worked.IsWorkerWalking = true;
        _park.AddSupplier(111, 100, 3);
        var hut = _park.AddBuilding(100, 100, 2, 1);
        Hand.Input.StartInputMode(new MoveEntityInputMode(hut, false, true));
        hut.Spatial.MoveTo(Cell.GetCell(110, 100, 0));
        // The hut lies over both rocks, but the one at 111 has no villager and is no obstacle.
        Assert.Equal([Cell.GetCell(110, 100, 0)], hut.GetModule<IPlacableModule>()!.GetInvalidCells(out var reasons));
        Assert.Equal([NotPlacableReason.PlaceOccupied], reasons);
        worked.IsWorkerWalking = false;
        // A finished villager changes nothing by itself here; moving away and back has the cells
        // judged again. The list received above is checked without asking anew, so the module must
        // keep updating that same list.
        hut.Spatial.MoveTo(Cell.GetCell(109, 100, 0));
        hut.Spatial.MoveTo(Cell.GetCell(110, 100, 0));
        Assert.Empty(reasons);
    }

    [Fact]
    public void What_stands_over_a_rock_when_the_park_is_built_hides_it_until_it_goes()
    {
        var rock = _park.AddSupplier(100, 100, 3);
        // The building is put on the rock as it is added, with no move involved, so hiding must
        // also work then.
        var hut = _park.AddBuilding(100, 100, 2, 2);
        Assert.True(rock.IsHidden);
        Hand.Own.Own.EntityManager.RemoveEntity(hut);
        Assert.False(rock.IsHidden);
    }

    /// <summary>
    /// The price is 7: 20 crystals pay for it, 3 do not, and null stands for a player who presses
    /// the second button, which declines.
    /// </summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(3, false)]
    [InlineData(null, false)]
    public void A_rock_moves_for_crystals_or_goes_back(int? crystals, bool isMoved)
    {
        // At level 1 a rock can't be picked up at all, as the test below shows.
        Hand.Own.Session.Player.EvoLevel = 2;
        var popups = Hand.Listen<ShowPopupMessage>();
        var empty = _park.AddSupplier(106, 100, 0);
        var rock = _park.AddSupplier(100, 100, 3, addModules: entity => entity.AddModule(new EntityPlacementModule(Hand.Input, false, Hand.Bus, MakeTill(crystals ?? 0))));
        _park.PickUp(rock.Owner);
        // The old place is no move worth paying for, so buy is off until the rock is dragged away.
        Assert.Equal("cancel (buy)", _park.ShownButtons);
        _park.Drag(Hand.PixelOf(100, 100), Hand.PixelOf(106, 100));
        Assert.Equal(("cancel buy", "106,100"), (_park.ShownButtons, _park.ValidCells));
        _park.Click(_park.Buttons.ConfirmBuyButton);
        // The hand is back, but the rock stays in Placing until the question has been answered and
        // closed.
        Assert.Equal((Hand.Hand, GameEntityState.Placing), (_park.Mode, rock.Owner.CurrentState));

        var question = (StandardNotificationData)popups.Single().Data;
        Assert.Equal(7u, question.Prices!.Single().Amount);
        popups[0].Buttons.ElementAt(crystals == null ? 1 : 0).OnClickHandler();
        question.OnClose!(null!);
        Assert.Equal((GameEntityState.Default, Cell.GetCell(isMoved ? 106 : 100, 100, 0)), (rock.Owner.CurrentState, rock.Owner.Spatial.Cell));
        // The rock takes 106, so the empty one that stood there steps aside to 107; if the move
        // fails it stays.
        Assert.Equal(isMoved ? 107 : 106, empty.Owner.Spatial.Cell.X);
        if (isMoved)
        {
            var batch = Hand.Own.SendBatch();
            Assert.Contains("""{"command_name":"moveMaterialSupplier","price_payed":7,"instance_id":"rock100"}""", batch);
            Assert.Contains(""""cell_x":106,"cell_y":100,"rotation":0.0,"scale":0.0,"instance_id":"rock100","flipped":false,"work_times":null,"premium_move":1"""", batch);
        }
    }

    /// <summary>
    /// Level and template both have to allow it: the first case fails on the level, the second on
    /// Movable.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Not_every_rock_moves(int level, bool isMovable)
    {
        Hand.Own.Session.Player.EvoLevel = level;
        var rock = _park.AddSupplier(100, 100, 3, addModules: entity => entity.AddModule(new EntityPlacementModule(Hand.Input, false, Hand.Bus, MakeTill(0))));
        rock.Template.Movable = isMovable;
        _park.PickUp(rock.Owner);
        Assert.Same(Hand.Hand, _park.Mode);
    }

    private Dunmar.Payment.PaymentManager MakeTill(int crystals)
    {
        var payments = new Dunmar.Payment.PaymentManager(new Dunmar.Payment.PaymentService(Hand.Own.Session.Gateway), Hand.Bus);
        payments.RegisterValidator(new Till(crystals), PriceType.Balance);
        return payments;
    }

    /// <summary>
    /// Commits directly after MoveTo, so the confirm button has no say in whether the place is
    /// good.
    /// </summary>
    private void Move(GameEntity entity, int x, int y)
    {
        Hand.Input.StartInputMode(new MoveEntityInputMode(entity, false, true));
        entity.Spatial.MoveTo(Cell.GetCell(x, y, 0));
        Hand.Input.StopInputMode(InputModeStop.Commit);
    }

    private sealed class Till(int crystals) : IPriceValidator
    {
        /// <summary>
        /// With 3 crystals, 7 * 1 is more than 3 and the answer is BalancePremium. An exact 7 would
        /// be enough.
        /// </summary>
        public PaymentFailure HasSufficientBalance(IBasePrice price, uint amount) => price.Amount * amount <= crystals ? PaymentFailure.None : PaymentFailure.BalancePremium;

        /// <summary>
        /// Reports the sum but does not lower the crystals, so a Till can pay again and again.
        /// </summary>
        public object? Pay(IBasePrice price, uint amount) => price.Amount * amount;

        public ShowPopupMessage? ShowInsufficientAlert(IBasePrice price, uint amount, PaymentFailure failure) => null;
    }
}

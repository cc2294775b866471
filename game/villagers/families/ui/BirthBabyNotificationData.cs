using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A baby on the way. One that has no name yet gets its sex and its name here.</summary>
public class BirthBabyNotificationData : PlainNotificationData, IMayLapse
{
    private const int MostDraws = 20;

    private readonly IEmployeeManager _villagers = ServiceLocator.Get<IEmployeeManager>();
    private readonly List<string> _shuffledIds = [];

    public BirthBabyNotificationData(VOFamilyInfo familyInfo, TimeStateProvider? timeText, GameEntity owner)
    {
        (FamilyInfo, CompletionTime, Owner) = (familyInfo, timeText, owner);
        (Father, Mother) = (familyInfo.Partner(Gender.Male), familyInfo.Partner(Gender.Female));
        if (string.IsNullOrEmpty(familyInfo.BabyNameId))
            familyInfo.BabyGender = _villagers.DetermineGenderChildrenBase();
        BabyName = _villagers.GetEmployeeNames()?.FirstOrDefault(name => name.Id == familyInfo.BabyNameId);
        if (BabyName == null)
            ShuffleName(familyInfo.BabyGender);
        else
            _shuffledIds.Add(BabyName.Id);
    }

    public VOFamilyInfo FamilyInfo { get; }

    /// <summary>None when the baby grew while nobody watched.</summary>
    public TimeStateProvider? CompletionTime { get; }

    /// <summary>None when one of the couple has died.</summary>
    public IEmployee? Mother { get; }

    public IEmployee? Father { get; }

    public GameEntity Owner { get; }

    /// <summary>Whoever has just asked for another name wants to see it before all else.</summary>
    public bool IsAnswer { get; init; }

    public override PopupPriority Priority => IsAnswer ? PopupPriority.PRIORITY_USER_INTERACTION : base.Priority;

    public IEmployeeName? BabyName { get; private set; }

    /// <summary>The player has taken the name, or asked for another.</summary>
    public bool IsAnswered { get; set; }

    /// <summary>False for a popup that has waited through the birth or through a reload.</summary>
    public bool IsCurrent => Owner.GetModule<LivingPlaceModule>()?.IsExpecting == true;

    /// <summary>Not a parent's, and if there is any other, none that was shown before.</summary>
    public void ShuffleName(Gender gender)
    {
        var ignore = new[] { Father?.Name, Mother?.Name }.OfType<IEmployeeName>().ToArray();
        var name = _villagers.DetermineName(gender, ignore);
        for (var draws = 1; name != null && _shuffledIds.Contains(name.Id) && draws < MostDraws; draws++)
            name = _villagers.DetermineName(gender, [.. ignore, name]) ?? name;
        if ((name ?? _villagers.DetermineName(gender)) is not { } chosen)
            return;
        _shuffledIds.Add(chosen.Id);
        (FamilyInfo.BabyNameId, BabyName) = (chosen.Id, chosen);
    }

    /// <summary>The server hears of it at once: the game may be closed before the player has answered.</summary>
    public void TakePaidName()
    {
        ShuffleName(FamilyInfo.BabyGender);
        Send();
    }

    /// <summary>Tells the server the name, once.</summary>
    public void Confirm()
    {
        if (!IsAnswered)
            Send();
        IsAnswered = true;
    }

    private void Send()
    {
        if (IsCurrent && BabyName != null)
            new ConfirmBirthBabyCommand(FamilyInfo).Execute();
    }
}

namespace Tuppets.Villagers;

/// <summary>Asks which of several jobs a villager shall take.</summary>
public class EmployeeChooseJobMenu : ButtonRowMenu;

using Tuppets.Ui;

namespace Tuppets.Friends;

/// <summary>Says that nothing is for sale. Only a link in the news leads here.</summary>
public class ShopWindow : BaseWindow;

namespace Tuppets.Core;

/// <summary>The body of a request, in the order in which it travels.</summary>
public class WebMessagePostData
{
    public string source = "";
    public string method = "";
    public object?[] @params = [];
    public int id;
}

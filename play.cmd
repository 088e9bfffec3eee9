@echo off
rem Builds what has changed and starts the game.
setlocal
set "program=%~dp0src\Game\bin\Release\net10.0\Encore.exe"
rem Gives a network folder a letter, without which nothing can be built there.
pushd "%~dp0"
set problem=Please install the .NET SDK 10.
dotnet --version >nul 2>nul
if not %errorlevel% == 0 goto failed
if exist "%program%" (echo Encore starts in a moment. What has changed is built first.) else echo The first start builds the game with its pictures and music. That takes a few minutes, once.
set problem=If a game or a server from this folder is still open, close it and start again.
dotnet build src\Game -c Release -v quiet -nologo -clp:ErrorsOnly
if not %errorlevel% == 0 goto failed
popd
start "" "%program%" %*
exit /b

:failed
echo %problem%
popd
pause
exit /b 1
